/*
 * Replaces the global new and delete so that allocations are counted on their way to malloc and
 * free. Each form of new and delete ends in one of two functions that keep the shared totals:
 * number, bytes asked for, bytes in use and their peak. The totals are plain numbers, changed
 * atomically because any thread may allocate.
 */
#include <malloc.h>

#include <atomic>
#include <cstdlib>
#include <new>

#include "platform/Program.h"

// The program's own allocations, for tests of what must not allocate. The graphics driver's don't count.

namespace {

// Returns the total after the addition, where fetch_add gives the one before.
long Add(long& count, long more) { return std::atomic_ref(count).fetch_add(more, std::memory_order_relaxed) + more; }

void* Allocate(size_t size) noexcept {
    void* memory = std::malloc(size);
    if (!memory) return nullptr;
    Add(AllocationCount::Allocations, 1);
    Add(AllocationCount::Bytes, static_cast<long>(size));
    // Counts the usable size, not the one asked for, because Free can find out only the former.
    // Using the same measure on both sides brings the total back to where it was.
    const long live = Add(AllocationCount::LiveBytes, static_cast<long>(malloc_usable_size(memory)));
    const std::atomic_ref peak(AllocationCount::PeakBytes);
    if (live > peak.load(std::memory_order_relaxed)) peak.store(live, std::memory_order_relaxed);
    return memory;
}

void* AllocateOrThrow(size_t size) {
    void* memory = Allocate(size);
    if (!memory) throw std::bad_alloc();
    return memory;
}

void Free(void* memory) noexcept {
    // Has to come before free, after which the block may no longer be asked for its size.
    if (memory) Add(AllocationCount::LiveBytes, -static_cast<long>(malloc_usable_size(memory)));
    std::free(memory);
}

}  // namespace

void* operator new(size_t size) { return AllocateOrThrow(size); }
void* operator new[](size_t size) { return AllocateOrThrow(size); }
void* operator new(size_t size, const std::nothrow_t&) noexcept { return Allocate(size); }
void* operator new[](size_t size, const std::nothrow_t&) noexcept { return Allocate(size); }
void operator delete(void* memory) noexcept { Free(memory); }
void operator delete[](void* memory) noexcept { Free(memory); }
void operator delete(void* memory, size_t) noexcept { Free(memory); }
void operator delete[](void* memory, size_t) noexcept { Free(memory); }
void operator delete(void* memory, const std::nothrow_t&) noexcept { Free(memory); }
void operator delete[](void* memory, const std::nothrow_t&) noexcept { Free(memory); }
