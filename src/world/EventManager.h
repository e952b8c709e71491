#pragma once

#include <memory>
#include <vector>

class OfferDescriptor;
class OperationDescriptor;
class OpponentDescriptor;

// The live content that the progress database holds. It is loaded with the progress and then stays.
class EventManager {
public:
    static EventManager& sharedInstance();
    static EventManager* _instance;
    EventManager();
    ~EventManager();
    void loadDescriptors();  // by the world's manager, which holds the database meanwhile
    void sortOperations();

    OperationDescriptor* operationForId(int id) const;  // null when there is none, as below
    OperationDescriptor* operationForReferenceId(int id) const;
    OfferDescriptor* offerForId(int id) const;
    OperationDescriptor* lastDisplayableOperation() const;         // that the hub would show
    std::vector<std::unique_ptr<OperationDescriptor>> operations;  // the newest start first
    std::vector<std::unique_ptr<OfferDescriptor>> offers;

    // What the player reaches. A record without a row isn't stored.
    void persistOperationProgression(OperationDescriptor* operation);
    void persistOpponentProgression(OpponentDescriptor* opponent);

    // New rows
    void persistOperation(OperationDescriptor* operation);
    void persistOpponent(OpponentDescriptor* opponent);
    void persistOffer(OfferDescriptor* offer);

    void downloadOperationsResources();  // that are missing

private:
    void loadOperations();
    void loadOpponents();
    void loadOffers();
};
