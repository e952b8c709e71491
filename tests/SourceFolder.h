#pragma once

// The project's folder, for files that stand beside a test.
extern const char* const sourceFolder;
