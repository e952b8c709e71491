#pragma once

void showModeButtons();  // both kinds, one that is played online and a locked one
