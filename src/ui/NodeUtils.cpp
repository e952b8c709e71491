/*
 * Writes one opacity into a node and, by recursion, its whole subtree, replacing what was there.
 */
#include "ui/NodeUtils.h"

#include "engine/Node.h"

void NodeUtils::setOpacity(Node* node, std::uint8_t opacity) {
    node->setOpacity(opacity);
    for (const auto& child : node->children()) setOpacity(child, opacity);
}
