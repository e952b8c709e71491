#include "foundation/Engine.h"
