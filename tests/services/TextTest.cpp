/*
 * Checks how texts are changed, filled, read from JSON and found for the player's language. Most
 * tests are tables that run an input through a function and compare the result. The others touch
 * shared state: the phone's country, the log, and the asset root, which the bundle test moves to a
 * temporary folder and sets anew before that folder goes.
 */
#include "desktop/PhoneHelpers.h"
#include "desktop/StartUp.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "services/ApplicationUtils.h"
#include "services/EncryptManager.h"
#include "services/LocalizationManager.h"
#include "services/Placeholders.h"
#include "tests/TemporaryFolder.h"

#include <doctest/doctest.h>
#include <rapidjson/document.h>

TEST_CASE("texts change their case in every script and stay whole") {
    // Characters without case and bytes that aren't valid UTF-8 have to pass unchanged, so that no
    // text is cut short.
    const struct {
        const char *text, *upper, *lower;
    } cases[] = {
        {"Level 3%", "LEVEL 3%", "level 3%"},
        {"Épée жук", "ÉPÉE ЖУК", "épée жук"},
        {"关卡 Go", "关卡 GO", "关卡 go"},
        {"a\xffZ", "A\xffZ", "a\xffz"},  // a damaged byte
        {"", "", ""},
    };
    for (const auto& c : cases) {
        CHECK(ApplicationUtils::toUppercase(c.text) == c.upper);
        CHECK(ApplicationUtils::toLowercase(c.text) == c.lower);
    }
}

TEST_CASE("the phone's answers arrive as the game needs them") {
    PhoneHelpers& phone = PhoneHelpers::instance();
    phone.country = "CN-HK";
    // Only the part before the hyphen counts.
    CHECK(ApplicationUtils::getCurrentCountryCode() == "CN");
    phone.country = "US";
    CHECK(ApplicationUtils::getCountryEmoji("US") == "🇺🇸");
    const std::uint8_t data[] = {7, 0, 9}, key[] = {1};
    // The bytes come back as they went in: \11 is octal for 9, and the length of 3 keeps the zero
    // in the middle.
    CHECK(EncryptManager::sharedInstance().decrypt(data, 3, key, 1, "salt") == std::string("\7\0\11", 3));
}

TEST_CASE("placeholders take values of their kind, anything else stays") {
    // Each placeholder takes the next unused value of its kind, wherever it stands in the list:
    // "%s: %d" with 3 and Bob gives "Bob: 3". When no value is left, as for the second %i, it
    // stays as text. Capital letters work too, and %% becomes a single sign.
    const struct {
        const char *text, *filled;
    } cases[] = {
        {"%i times %s", "3 times Bob"},     {"%s: %d", "Bob: 3"}, {"100% %n%s%s", "100% %nBob%s"},
        {"%i/%i, 5%% off", "3/%i, 5% off"}, {"%", "%"},           {"%I/%D: %S", "3/%D: Bob"},
    };
    for (const auto& c : cases) CHECK(fillPlaceholders(c.text, {3, "Bob"}) == c.filled);
    // A filled-in value isn't searched again, so its own %s stays and "b" goes to the second
    // place.
    CHECK(fillPlaceholders("%s %s", {"%s", "b"}) == "%s b");
}

TEST_CASE("values survive their way through JSON") {
    // Of two equal keys the last wins. 3000000000 still fits 32 unsigned bits and stays an
    // integer, while 10000000000 comes back as a floating-point number. An unfinished text becomes
    // null.
    const struct {
        const char *json, *again;
    } cases[] = {
        {"[1,-2,3000000000,1.5,true,null,\"a\\\"b\"]", "[1,-2,3000000000,1.5,true,null,\"a\\\"b\"]"},
        {"{\"a\":1,\"a\":{\"b\":[]}}", "{\"a\":{\"b\":[]}}"},
        {"10000000000", "10000000000.0"},
        {"{\"a\":", "null"},
    };
    using namespace ApplicationUtils;
    for (const auto& c : cases)
        CHECK(valueToJsonString(rapidjsonValueToValue(documentFromJsonString(c.json))) == c.again);
    // A float shows the value it really holds once widened to double, and the product overflows to
    // infinity, which JSON can't express.
    CHECK(valueToJsonString(ValueList{0.1f, 0.1, 1e300 * 1e300}) == "[0.10000000149011612,0.1,null]");
}

TEST_CASE("a JSON text that nests without end is refused") {
    using ApplicationUtils::documentFromJsonString;
    const std::string nest(200'000, '[');
    // Parsing this deep by recursion could exhaust the stack.
    CHECK(documentFromJsonString(nest).IsNull());
    // Brackets inside a string don't nest, and the escaped quote doesn't end that string; the real
    // depth is only two.
    CHECK(documentFromJsonString("{\"a\\\"" + nest + "\":[1]}").IsObject());
}

TEST_CASE("the language follows the phone's locale") {
    // A region in the locale beats the country, which decides for a bare "zh". Letter case and the
    // kind of separator don't matter.
    const struct {
        const char *locale, *country, *language;
    } cases[] = {
        {"zh-CN", "TW", "zh-CN"},      {"zh", "TW", "zh-TW"}, {"zh", "CN", "zh-CN"},
        {"ZH_hant_HK", "HK", "zh-TW"}, {"ja-JP", "JP", "ja"}, {"", "TW", "en"},
    };
    for (const auto& c : cases) {
        CAPTURE(c.locale);
        CHECK(LocalizationManager::languageForLocale(c.locale, c.country) == c.language);
    }
}

TEST_CASE("a text comes from the first file of its bundle, else it is its key") {
    const TemporaryFolder folder;
    const auto put = [&](const std::string& name, const char* json) {
        const std::string path = folder.path + "i18n/" + name;
        Files::createFolder(std::filesystem::path(path).parent_path());
        REQUIRE(Files::write(path, json));
    };
    Files::setAssetRoot(folder.path);
    put("zh-CN.json", R"({"yes": "是", "yes": "no", "count": 3})");
    put("en.json", R"({"no": "No"})");
    put("english/en.json", R"({"yes": "Yes"})");
    put("damaged/zh-CN.json", R"({"yes": )");
    put("damaged/en.json", R"({"yes": "Yes"})");
    put("list/zh-CN.json", R"(["yes"])");
    // The first file found decides alone: "no" isn't looked up in en.json, and a damaged file
    // doesn't lead on to the next. Only "english", which has no zh-CN.json yet, falls back to
    // en.json. Of equal keys the first wins here, and a value that is no text counts as absent.
    const struct {
        const char *bundle, *key, *text;
    } cases[] = {
        {"", "yes", "是"},         {"", "no", "no"},       {"", "count", "count"},    {"english", "yes", "Yes"},
        {"damaged", "yes", "yes"}, {"list", "yes", "yes"}, {"missing", "yes", "yes"},
    };
    LocalizationManager texts;
    for (const auto& c : cases) {
        CAPTURE(c.bundle);
        CHECK(texts.getLocalizedString(c.key, c.bundle) == c.text);
    }
    put("english/zh-CN.json", R"({"yes": "late"})");
    put("missing/en.json", R"({"yes": "found"})");
    // The bundle was read before, so the file written since is ignored; a bundle that was missing
    // is looked for again.
    CHECK(texts.getLocalizedStringUpperCase("yes", "english") == "YES");
    CHECK(texts.getLocalizedString("yes", "missing") == "found");
    findAssets();
}

TEST_CASE("a key without a text is shown as it is and logged once") {
    const LogRecorder log;
    // Three requests over two bundles share the key, so the log's memory has to go by the key
    // alone.
    for (const char* bundle : {"", "game", ""}) CHECK(capitals("no.such.text", bundle) == "NO.SUCH.TEXT");
    CHECK(log.lines.size() == 1);
}
