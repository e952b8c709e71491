/*
 * Passes a room popup's request to play on to its owner.
 */
#pragma once

class OnlinePopupRoom;

class OnlinePopupRoomDelegate {
public:
    virtual void onlinePopupRoomPlay(OnlinePopupRoom* room) = 0;

protected:
    /* Protected, so nobody can delete an implementer through this interface. */
    ~OnlinePopupRoomDelegate() = default;
};
