#pragma once

#include <signal.h>
#include <sys/resource.h>

// While it is there, nothing is written into a file beyond so many bytes.
class FullDisk {
public:
    explicit FullDisk(rlim_t room = 0) {
        signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &usual);
        const rlimit little{room, usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &little);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &usual); }
    FullDisk(const FullDisk&) = delete;

private:
    rlimit usual{};
};
