#define DOCTEST_CONFIG_IMPLEMENT
#include "desktop/StartUp.h"
#include "engine/Object.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "tests/SourceFolder.h"

#include <doctest/doctest.h>

const char* const sourceFolder = SOURCE_FOLDER;

// What the graphics driver and the font library keep to the end.
extern "C" const char* __lsan_default_suppressions();
extern "C" const char* __lsan_default_suppressions() {
    return "leak:swrast_dri\nleak:libgallium\nleak:libEGL_mesa\nleak:libharfbuzz\nleak:libfreetype\nleak:libSDL2";
}

int main(int count, char** arguments) {
    const engine::ObjectPool pool;
    startTool();
    SettingsManager::sharedInstance();  // has the fonts that players see
    LocalizationManager::sharedInstance().languageOverride = "en";
    doctest::Context context(count, arguments);
    context.setOption("no-path-filenames", true);  // they would be relative to the build folder
    return context.run();
}
