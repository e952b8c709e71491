#include "engine/Java.h"
#include "services/ApplicationUtils.h"

namespace {

constexpr const char* helper = "com.tamblor.cpp.ApplicationUtils";

}  // namespace

std::string ApplicationUtils::toUppercase(const std::string& text) {
    return Java::get<std::string>(helper, "cpp_toUppercase", text);
}

std::string ApplicationUtils::toLowercase(const std::string& text) {
    return Java::get<std::string>(helper, "cpp_toLowercase", text);
}

std::string ApplicationUtils::getCurrentCountryCode() {
    return Java::get<std::string>(helper, "cpp_getCurrentCountry").substr(0, 2);
}

// This edition speaks one language, whatever the phone is set to. Its texts are English until assets/i18n
// holds a zh-CN.json beside each en.json. An edition in another language needs such files and its code here.
std::string ApplicationUtils::getCurrentLocaleCode() {
    return "zh-CN";
}

std::string ApplicationUtils::getCountryEmoji(const std::string& countryCode) {
    return Java::get<std::string>(helper, "cpp_getCountryEmoji", countryCode);
}

float ApplicationUtils::getTopPadding() {
    return Java::get<float>(helper, "cpp_getTopPadding");
}

float ApplicationUtils::getBottomPadding() {
    return Java::get<float>(helper, "cpp_getBottomPadding");
}

int ApplicationUtils::getTimezoneOffset() {
    return Java::get<int>(helper, "cpp_getTimezoneOffset");
}

std::string ApplicationUtils::getSystemVersion() {
    return Java::get<std::string>(helper, "cpp_getSystemVersion");
}

std::string ApplicationUtils::generateUniqueIdentifier() {
    return Java::get<std::string>(helper, "cpp_generateUniqueIdentifier");
}

void ApplicationUtils::askReview(const std::string& storeIdentifier) {
    Java::get<void>(helper, "cpp_askReview", storeIdentifier);
}

void ApplicationUtils::openEmail(const std::string& recipient, const std::string& subject) {
    Java::get<void>(helper, "cpp_openEmail", recipient, subject);
}

void ApplicationUtils::copyToClipboard(const std::string& text) {
    Java::get<void>(helper, "cpp_copyToClipboard", text);
}
