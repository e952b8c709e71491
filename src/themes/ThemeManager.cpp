/*
 * Builds the catalogue from the tables of skins and themes: the characters first, then a theme for
 * each row, which looks up its victim among them. The two lists own their entries through
 * unique_ptr, so the raw pointers handed out, and those kept as a theme's victim or as the current
 * character, stay valid while the lists grow, but not if an entry is removed. Lookups fall back to
 * the first entry instead of null, which makes the order of the lists matter and requires them to
 * be filled before use.
 */
#include "themes/ThemeManager.h"

#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "themes/CharacterTheme.h"
#include "themes/CrateBodyTheme.h"
#include "themes/SkinTable.h"
#include "themes/SolidBodyTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeTable.h"

using namespace Utils;

namespace {

constexpr const char *defaultBlood = "da1c24", *greenBlood = "32da1c";
constexpr const char* greenBloodCountry = "CN";
constexpr const char* clownBloodColors[] = {"fd08ff", "f11b1b", "ffc700", "aeff0f", "08bcff"};
constexpr std::string_view killerPrefix = "killer_";

constexpr const char *black = "000000", *white = "ffffff", *gold = "ffc000", *switchBase = "747474";
constexpr const char *aimColor = "ff0000", *smoke = "484848";
constexpr const char* bombColors[] = {"b92121", "e43a3a", "d52424", "ffffff", "a12626"};
// The null holds the place of slot 3, so that the last shade still lands in slot 4.
constexpr const char* crateColors[] = {"b36621", "e7963a", "d37b2e", nullptr, "9f5a1c"};

constexpr int gradientSteps = 50;

// A positive darker value is subtracted from the components. Without a hex the result is a
// value-initialised colour. Plain strings convert to a Shade, which is why record(black) works.
ColorManagerColor record(const Shade& shade) {
    if (!shade.hex) return {};
    return ColorManager::addOffsetToComponentsOfColorStruct(-shade.darker, ColorManager::colorStructForHex(shade.hex));
}

// Fills the slots from 0 upward without a check, so the list must not be longer than the body's
// colours. Taking each entry as a Shade lets arrays of plain strings through as well.
template <class Shades>
void setColors(BodyTheme& body, const Shades& shades) {
    std::size_t i = 0;
    for (const Shade shade : shades) body.colors[i++] = record(shade);
}

GradientManager gradient(const char* from, const char* to) {
    GradientManager gradient;
    gradient.initWithStartColorStruct(record(from), record(to), gradientSteps);
    return gradient;
}

std::unique_ptr<SolidBodyTheme> fixedBody(const FixedStyle& style) {
    auto body = std::make_unique<SolidBodyTheme>();
    body->hasOuterBorder = style.hasOuterBorder;
    body->hideInnerLine = style.hideInnerLine;
    body->borderStyle = style.border;
    body->patternType = style.pattern;
    body->patternShadeColor = ColorManager::colorForHex(style.mortar);
    body->patternShadeRatio = style.mortarRatio;
    setColors(*body, style.colors);
    return body;
}

std::unique_ptr<SolidBodyTheme> dynamicBody(const DynamicStyle& style) {
    auto body = std::make_unique<SolidBodyTheme>();
    body->hasOuterBorder = false;
    body->borderStyle = BorderStyleBand;
    body->patternType = PatternTypeStripes;
    // The third slot, the inner line, is the border's own colour made darker by innerLineDarker.
    setColors(*body,
              std::array<Shade, 4>{style.fill, style.border, {style.border, style.innerLineDarker}, style.stripes});
    return body;
}

std::unique_ptr<CrateBodyTheme> crate(bool isBomb) {
    auto body = std::make_unique<CrateBodyTheme>();
    body->isBomb = isBomb;
    setColors(*body, isBomb ? bombColors : crateColors);
    return body;
}

// What all themes share, and what the row says.
std::unique_ptr<Theme> makeTheme(const ThemeRow& row) {
    auto theme = std::make_unique<Theme>();
    theme->type = row.type;
    theme->name = row.name;
    // Looked up once, when the theme is built; the stored text doesn't follow a later change of
    // language.
    theme->chapterName = localized(std::string("chapter.name.") + row.chapter);
    theme->backgroundImage = std::string("background_") + row.background + ".png";

    theme->backgroundColor = record(row.sky);
    theme->ropeColor = theme->pinColor = theme->bulletColor = record(black);
    theme->bandColor = record(aimColor);
    theme->explosionColor1 = theme->explosionColor2 = record(smoke);
    theme->explosionGradient = gradient("ffef6a", "f98e30");
    theme->foregroundColor = ColorManager::colorForHex(white);
    theme->menuTextColor = ColorManager::colorForHex(black);
    theme->highlightColor = ColorManager::colorForHex(gold);

    theme->fixedBodyTheme = fixedBody(row.fixed);
    theme->dynamicBodyTheme = dynamicBody(row.dynamic);
    theme->explosiveBodyTheme = crate(true);
    theme->breakableBodyTheme = crate(false);
    theme->createHeavyPhysicsTheme();
    theme->createBulletExclusiveBodyTheme();
    // The order in the row becomes the index for switchThemeForIndex, which needs at least one
    // entry to fall back on.
    for (const char* color : row.switches) theme->addSwitchThemeWithSwitchColor(color, switchBase);
    return theme;
}

// Traits are bit flags and can be combined; with both shade flags set, softShade wins because it
// is tested last. A clown refers to the gradient through the pointer given here, so that gradient
// must live as long as the character.
void applyTraits(CharacterTheme* character, int traits, const GradientManager* clownGradient) {
    character->bodyInFrontOfLegs = traits & coat;
    character->hasDefaultBlood = !(traits & (ownBlood | clownBlood));
    if (traits & clownBlood) character->bloodGradient = clownGradient;
    if (traits & paleShade) character->shadowColor.a = 0.1f;
    if (traits & softShade) character->shadowColor.a = 0.15f;
}

// Tests the first character, so an empty string selects the alternative; a null pointer is not
// allowed.
std::string orElse(const char* given, const std::string& otherwise) {
    return *given ? given : otherwise;
}

// As unsigned, a negative index is larger than any list, so -1 gives entry 0, just like an index
// past the end. An empty list has no entry 0 to give.
template <class List>
auto* atIndexOrFirst(const List& list, int index) {
    return list[static_cast<unsigned>(index) < list.size() ? index : 0].get();
}

// The search runs from the front, so of several entries with the same type only the earliest is
// found. The list must not be empty, as front() needs an entry.
template <class List, class Type>
auto* ofTypeOrFirst(const List& list, const Type& type) {
    for (const auto& entry : list) {
        if (entry->type == type) return entry.get();
    }
    return list.front().get();
}

}  // namespace

ThemeManager& ThemeManager::sharedInstance() {
    static ThemeManager& instance = *new ThemeManager;  // outlives the graphics that its characters hold
    return instance;
}

ThemeManager::ThemeManager()
    : goldColor(ColorManager::colorForHex(gold)),
      greenColor(ColorManager::colorForHex("95c257")),
      redColor(ColorManager::colorForHex("f2232c")),
      blueColor(ColorManager::colorForHex("2a4ac5")),
      redExplosionGradient(gradient("ff6c00", "ff0000")),
      blueExplosionGradient(gradient("3cb8e1", "2a4ac5")),
      shootPowerGradient(gradient("fed73a", "ff0000")) {
    // Must come before the themes: characterForType needs a filled list to find each row's victim.
    createCharacters();
    for (const ThemeRow& row : themeRows) {
        Theme& theme = *themes.emplace_back(makeTheme(row));
        theme.victim = characterForType(row.victim);
    }
}

ThemeManager::~ThemeManager() = default;

void ThemeManager::createCharacters() {
    std::vector<ColorManagerColor> clownColors;
    for (const char* color : clownBloodColors) clownColors.push_back(record(color));
    clownGradient.initWithColorStructs(clownColors.data(), static_cast<int>(clownColors.size()));

    for (const SkinRow& row : killerRows) {
        // The body's file drops the prefix but the head's keeps it: with both left empty in the
        // row, killer_normal gives normal_body.png and killer_normal_head.png. A type shorter than
        // the prefix would make substr throw.
        const std::string name = std::string(row.type).substr(killerPrefix.size());
        applyTraits(addKillerThemeWithType(row.type, orElse(row.body, name + "_body.png"), row.head, row.blood),
                    row.traits, &clownGradient);
    }
    // Unlike killers, these use the whole type for the body's file too, and they have a picture of
    // the dead head.
    const auto add = [&](const SkinRow& row) {
        const std::string type = row.type;
        CharacterTheme* character =
            addCharacterThemeWithType(type, orElse(row.body, type + "_body.png"), orElse(row.head, type + "_head.png"),
                                      type + "_head_dead.png", row.blood);
        applyTraits(character, row.traits, &clownGradient);
        return character;
    };
    hostageCharacter = add(hostageRow);
    for (const SkinRow& row : victimRows) add(row);
    currentCharacter = characterForType("killer_normal");

    // Runs once the tables are loaded, so that it reaches killers, hostage and victims alike. The
    // original colour is kept in baseBloodColor before green may replace it; characters with blood
    // of their own or a clown's keep theirs, since applyTraits cleared hasDefaultBlood.
    const bool bleedsGreen = ApplicationUtils::getCurrentCountryCode() == greenBloodCountry;
    for (const auto& character : characters) {
        character->baseBloodColor = character->bloodColor;
        if (bleedsGreen && character->hasDefaultBlood) character->bloodColor = record(greenBlood);
    }
}

Theme* ThemeManager::themeForType(ThemeType type) const {
    return ofTypeOrFirst(themes, type);
}

Theme* ThemeManager::themeForIndex(int index) const {
    return atIndexOrFirst(themes, index);
}

CharacterTheme* ThemeManager::characterForType(const std::string& type) const {
    return ofTypeOrFirst(characters, type);
}

CharacterTheme* ThemeManager::characterForIndex(int index) const {
    return atIndexOrFirst(characters, index);
}

// The other overloads, for killers too, end up here. A type that exists already is not rejected,
// but characterForType will go on finding the earlier character.
CharacterTheme* ThemeManager::addCharacterThemeWithType(const std::string& type, const std::string& body,
                                                        const std::string& head, const std::string& deadHead,
                                                        const std::string& bloodHex) {
    CharacterTheme& character = *characters.emplace_back(std::make_unique<CharacterTheme>());
    character.type = type;
    character.bodyImageName = body;
    character.headImageName = head;
    character.deadHeadImageName = deadHead;
    character.bloodColor = ColorManager::colorStructForHex(bloodHex);
    return &character;
}

CharacterTheme* ThemeManager::addCharacterThemeWithType(const std::string& type, const std::string& name,
                                                        const std::string& bloodHex) {
    return addCharacterThemeWithType(type, name + "_body.png", name + "_head.png", name + "_head_dead.png", bloodHex);
}

CharacterTheme* ThemeManager::addKillerThemeWithType(const std::string& type, const std::string& body,
                                                     const std::string& head, const std::string& bloodHex) {
    // Killers get an empty name for the dead head.
    CharacterTheme* killer =
        addCharacterThemeWithType(type, body, head.empty() ? type + "_head.png" : head, "", bloodHex);
    killer->isKiller = true;
    return killer;
}

CharacterTheme* ThemeManager::addKillerThemeWithType(const std::string& type, const std::string& body,
                                                     const std::string& head) {
    return addKillerThemeWithType(type, body, head, defaultBlood);
}

CharacterTheme* ThemeManager::addKillerThemeWithType(const std::string& type, const std::string& name) {
    return addKillerThemeWithType(type, name + "_body.png", name + "_head.png");
}

// Each call appends another theme and three more characters, so it is meant to be called once and
// its result kept. The theme copies the first row, type included, so themeForType still finds the
// original; this one is reached through the returned pointer or its index.
Theme* ThemeManager::createEditorTheme() {
    const auto plain = [](CharacterTheme* character, const char* color) {
        character->editorColor = ColorManager::colorForHex(color);
        return character;
    };
    Theme& theme = *themes.emplace_back(makeTheme(themeRows[0]));
    theme.name = "Editor";
    // With no picture name, backgroundImageOfWidth returns null for this theme.
    theme.backgroundImage.clear();
    theme.fixedBodyTheme->patternType = theme.dynamicBodyTheme->patternType = PatternTypePlain;
    theme.victim = plain(addCharacterThemeWithType("victim_editor", "gangster", defaultBlood), "9d0bc2");
    plain(addKillerThemeWithType("killer_editor", "blue_suit_body.png", "killer_head.png"), "0000ff");
    plain(addCharacterThemeWithType("hostage_editor", "hostage", defaultBlood), "ff76f4");
    return &theme;
}
