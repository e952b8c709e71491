/*
 * Answers the calls that the game makes to the phone's helper classes for texts, country,
 * paddings, time zone and system. registerAll holds them in one table and hands each row to the
 * Java layer. Country and paddings are read from the shared instance at the time of the call, so
 * they can be changed after registering; the other answers are worked out or fixed. Requests that
 * only ask the phone to do something get an empty result.
 */
#include "desktop/PhoneHelpers.h"

#include "engine/Clock.h"
#include "engine/Java.h"
#include "foundation/TextUtils.h"

#include <sys/utsname.h>
#include <climits>
#include <clocale>
#include <ctime>
#include <cwchar>
#include <cwctype>

namespace Java = engine::Java;
using Arguments = std::vector<Java::Argument>;

namespace {

// The thread speaks UTF-8 for a moment; numbers keep their points.
class Utf8 {
public:
    // uselocale returns the locale that the thread had, which the destructor puts back. If the new
    // locale couldn't be made it is null, and uselocale then changes nothing.
    Utf8() {
        static const locale_t utf8 = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
        previous = uselocale(utf8);
    }
    ~Utf8() { uselocale(previous); }
    // A copy would put the old locale back a second time, perhaps too early.
    Utf8(const Utf8&) = delete;

private:
    locale_t previous;
};

// Works letter by letter through wide characters, because a letter in UTF-8 can take several
// bytes. One letter gives exactly one, so none is ever spelled out as two.
std::string converted(const std::string& text, std::wint_t (*convert)(std::wint_t)) {
    // Has to live until the end of the loop: reading, converting and writing all follow the
    // thread's locale.
    const Utf8 utf8;
    std::string result;
    std::mbstate_t reading{}, writing{};
    for (std::size_t i = 0; i < text.size();) {
        wchar_t letter;
        const std::size_t length = std::mbrtowc(&letter, &text[i], text.size() - i, &reading);
        // mbrtowc reports damaged or cut off bytes with the two highest values of size_t, which
        // are above the length of any text.
        if (length == 0 || length > text.size()) {  // a zero or a damaged byte stays as it is
            result += text[i++];
            // After an error the state is undefined, so the next byte starts with a clean one.
            reading = {};
            continue;
        }
        char bytes[MB_LEN_MAX];
        // The result may need another number of bytes than the original, so wcrtomb's count
        // decides how much is appended.
        result.append(bytes, std::wcrtomb(bytes, static_cast<wchar_t>(convert(letter)), &writing));
        i += length;
    }
    return result;
}

const std::string& text(const Arguments& arguments) {
    return std::get<std::string>(arguments[0]);
}

// Two capitals become the two letters that show as a flag.
std::string flag(const std::string& country) {
    // The last byte runs from A6 for A to BF for Z: "US" becomes the letters ending in BA and B8.
    // Other characters, small letters included, are left out.
    std::string emoji;
    for (const char letter : country) {
        if (letter >= 'A' && letter <= 'Z')
            emoji += std::string("\xF0\x9F\x87") + static_cast<char>(letter - 'A' + 0xA6);
    }
    return emoji;
}

// Seconds to take from UTC to get local time.
int timezoneOffset() {
    // The offset is the one for the game's clock, so summer time counts if it applies at that
    // moment.
    const std::time_t now = engine::Clock::now();
    std::tm local{};
    localtime_r(&now, &local);
    // tm_gmtoff counts seconds east of UTC, hence the sign: two hours east give -7200.
    return static_cast<int>(-local.tm_gmtoff);
}

std::string systemVersion() {
    // Zeroed, so that the texts are empty rather than undefined if uname fails.
    utsname system{};
    uname(&system);
    return std::string(system.sysname) + " " + system.release;
}

}  // namespace

PhoneHelpers& PhoneHelpers::instance() {
    static PhoneHelpers phone;
    return phone;
}

void PhoneHelpers::registerAll() {
    constexpr const char *utils = "com.tamblor.cpp.ApplicationUtils", *waiting = "com.tamblor.cpp.NativeWaitingLayer",
                         *haptic = "com.tamblor.cpp.HapticManager", *encryption = "com.tamblor.cpp.EncryptManager";
    constexpr const char *getText = "()Ljava/lang/String;", *textToText = "(Ljava/lang/String;)Ljava/lang/String;",
                         *takeText = "(Ljava/lang/String;)V";
    const auto nothing = [](const Arguments&) -> Java::Result { return {}; };  // the call is on record

    // The rows that capture `this` rely on the instance being static, as the handlers stay
    // registered after this function.
    const struct {
        const char *className, *method, *signature;
        Java::Handler answer;
    } methods[] = {
        {utils, "cpp_toUppercase", textToText, [](const Arguments& a) { return converted(text(a), std::towupper); }},
        {utils, "cpp_toLowercase", textToText, [](const Arguments& a) { return converted(text(a), std::towlower); }},
        {utils, "cpp_getCurrentCountry", getText, [this](const Arguments&) { return country; }},
        {utils, "cpp_getCountryEmoji", textToText, [](const Arguments& a) { return flag(text(a)); }},
        {utils, "cpp_getTopPadding", "()F", [this](const Arguments&) { return topPadding; }},
        {utils, "cpp_getBottomPadding", "()F", [this](const Arguments&) { return bottomPadding; }},
        {utils, "cpp_getTimezoneOffset", "()I", [](const Arguments&) { return timezoneOffset(); }},
        {utils, "cpp_getSystemVersion", getText, [](const Arguments&) { return systemVersion(); }},
        {utils, "cpp_generateUniqueIdentifier", getText, [](const Arguments&) { return Utils::UUID(); }},
        {utils, "cpp_askReview", takeText, nothing},
        {utils, "cpp_openEmail", "(Ljava/lang/String;Ljava/lang/String;)V", nothing},
        {utils, "cpp_copyToClipboard", takeText, nothing},
        {waiting, "cpp_show", takeText, nothing},
        {waiting, "cpp_hide", takeText, nothing},
        {haptic, "cpp_hapticIsAvailable", "()Z", [](const Arguments&) { return false; }},
        {haptic, "cpp_impactOccurred", "()V", nothing},
        // Nothing is encrypted here: the last argument is the data.
        {encryption, "decrypt", "([B[B[B)[B", [](const Arguments& a) { return std::get<Java::Bytes>(a[2]); }},
    };
    for (const auto& row : methods) Java::handle(row.className, row.method, row.signature, row.answer);
}
