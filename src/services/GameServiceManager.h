#pragma once

#include <string>

// Where the game would talk to a platform's game service. This platform has none: nobody is
// signed in, scores and leaderboards go nowhere.
class GameServiceManager {
public:
    static GameServiceManager& sharedInstance();

    void initialize() {}
    void authenticatePlayer() {}
    bool playerIsAuthenticated() const { return false; }
    std::string displayName() const { return ""; }
    std::string alias() const { return ""; }
    bool playerIsLocalPlayer(const std::string& player) const {
        return !playerIdentifier.empty() && player == playerIdentifier;
    }
    void reportScore(int /*score*/, const std::string& /*leaderboard*/, bool /*flag*/) {}
    void presentLeaderboard(const std::string& /*leaderboard*/) {}

private:
    std::string playerIdentifier;
};
