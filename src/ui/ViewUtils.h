#pragma once

// What screens keep free at their edges.
namespace ViewUtils {

float completeTopPadding();     // the phone's inset and the consent banner, while that shows
float completeBottomPadding();  // the phone's inset and the advertising banner, shown or not
float completeBottomPaddingWithBanner();

}  // namespace ViewUtils
