/*
 * Runs queued work on a few background threads, or on the thread that needs it first. begin queues
 * a weak reference; a free thread takes the oldest and calls finish, as a caller may do at any
 * time. Whichever comes first runs the work, and others wait until it is done.
 */
#include "engine/EarlyWork.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <thread>
#include <vector>

namespace engine {
namespace {

constexpr unsigned mostThreads = 3;

class Threads {
public:
    Threads() {
        const unsigned cores = std::thread::hardware_concurrency();
        // 8 cores give 3 threads; an unknown number, reported as 0, gives 1.
        for (unsigned i = std::clamp(cores / 2, 1u, mostThreads); i > 0; --i) threads.emplace_back([this] { run(); });
    }
    ~Threads() {
        {
            const std::lock_guard lock(guard);
            isEnding = true;
        }
        news.notify_all();
        for (std::thread& thread : threads) thread.join();
    }

    void add(const std::shared_ptr<EarlyWork>& work) {
        {
            const std::lock_guard lock(guard);
            waiting.push_back(work);
        }
        news.notify_one();
    }

private:
    void run() {
        while (const std::shared_ptr<EarlyWork> work = next()) work->finish();
    }

    // Null at the program's end.
    std::shared_ptr<EarlyWork> next() {
        std::unique_lock lock(guard);
        while (true) {
            news.wait(lock, [this] { return isEnding || !waiting.empty(); });
            // Checked before the queue, so work still waiting at the end is left there.
            if (isEnding) return nullptr;
            const std::shared_ptr<EarlyWork> work = waiting.front().lock();
            waiting.pop_front();
            // An expired reference means that nobody holds the work any more, so the next is
            // tried.
            if (work) return work;
        }
    }

    std::mutex guard;
    std::condition_variable news;
    bool isEnding = false;
    std::deque<std::weak_ptr<EarlyWork>> waiting;
    std::vector<std::thread> threads;
};

}  // namespace

void EarlyWork::begin(const std::shared_ptr<EarlyWork>& work) {
    static Threads threads;
    threads.add(work);
}

void EarlyWork::finish() {
    std::call_once(once, [this] {
        run();
        done = true;
    });
}

}  // namespace engine
