#pragma once

class LevelDescriptor;

enum class LevelKind { Usual, VIP, Mission };

// The one way from the hub's screens into a level, which slides over them.
void openLevel(LevelDescriptor* level, LevelKind kind = LevelKind::Usual);
