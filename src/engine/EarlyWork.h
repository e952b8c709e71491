#pragma once

#include <atomic>
#include <memory>
#include <mutex>

namespace engine {

// Work whose result is needed soon. Another thread does it as soon as one is free; who needs it
// before does it himself, or waits for the rest of it.
class EarlyWork {
public:
    virtual ~EarlyWork() = default;
    static void begin(const std::shared_ptr<EarlyWork>& work);  // left out when nobody holds it by then
    void finish();
    bool isDone() const { return done; }

protected:
    virtual void run() = 0;

private:
    std::once_flag once;
    std::atomic<bool> done = false;
};

}  // namespace engine
