#pragma once

#include "services/ApplicationUtils.h"
#include "tests/play/PlayedLevel.h"
#include "world/LevelDescriptor.h"
#include "world/OperationDescriptor.h"

// Two levels with a villain each, whom one shot can hit.
inline void giveLevels(OperationDescriptor* operation) {
    const std::string level = R"({"tr":1,"j":{"poly":[)" + person(-160, 0, R"("ki":true)") + "," +
                              person(160, 0, R"("vi":true)") + "," + box(160, 70, R"("f":true)") + "]}}";
    operation->readLevels(ApplicationUtils::documentFromJsonString("{\"cs\":[" + level + "," + level + "]}"));
}
