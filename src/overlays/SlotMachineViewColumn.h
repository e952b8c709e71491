#pragma once

#include "engine/Color.h"
#include "engine/Node.h"
#include "foundation/FrameCompatible.h"

#include <cstdint>
#include <vector>

class MaskedView;

enum SlotMachineViewTileType : std::int32_t {
    SlotMachineViewTileTypePortrait,
    SlotMachineViewTileTypeCoins,
    SlotMachineViewTileTypeTickets,
    SlotMachineViewTileTypeStar,
};

class SlotMachineViewTile : public Node {
public:
    static SlotMachineViewTile* create() { return make<SlotMachineViewTile>(); }
    void drawTile();  // once, when it has its size

    Color color{1, 1, 1, 1};  // of the ground
    SlotMachineViewTileType type = SlotMachineViewTileTypePortrait;
    float offset = 0;  // from the reel's upper edge down to the tile's

private:
    Node* createPicture(float side);
};

// A reel: a window on an endless strip of tiles, which rolls down. It stops wherever it is.
class SlotMachineViewColumn : public Node, public FrameCompatible {
public:
    static SlotMachineViewColumn* create() { return make<SlotMachineViewColumn>(); }
    void setTileSize(Size size) { tileSize = size; }  // before the frame
    void setFrame(Rect newFrame) override;            // once

    void centerOnTile(int index);  // puts the tile before this one on the centre line
    using Node::update;
    void update();  // one frame's way
    SlotMachineViewTileType typeAtCenter() const;

    float speed = 0;  // points a frame
    bool isStopped = false;

private:
    void addTileWithType(SlotMachineViewTileType type);
    void recenterTile(SlotMachineViewTile* tile);

    Size tileSize;
    float span = 0;  // from the first tile to the last
    UnownedPtr<MaskedView> mask = nullptr;
    std::vector<SlotMachineViewTile*> tiles;  // children of the mask
};
