#pragma once

#include <coroutine>
#include <exception>
#include <string_view>
#include <type_traits>
#include <utility>

#include "platform/object/Ref.h"

class Component;

/// Keeps a component's memory, not its life, while one of its member coroutines exists.
class ComponentPin {
public:
    ComponentPin() = default;
    explicit ComponentPin(Component& home);
    ComponentPin(const ComponentPin&) = delete;
    ComponentPin& operator=(const ComponentPin&) = delete;
    ~ComponentPin();
    bool HomeIsGone() const { return m_home && !m_life; }

private:
    Component* m_home = nullptr;
    Ref<Component> m_life;
};

/// Work that goes on over several frames: a coroutine that yields a float each step,
/// 0 or more for the fraction done, -1 for none.
/// Component::Start runs one; without that, or a Step by hand, it does nothing.
class Task {
public:
    struct promise_type;

    Task() = default;
    Task(Task&& o) noexcept : m_handle(std::exchange(o.m_handle, {})) {}
    Task& operator=(Task&& o) noexcept {
        std::swap(m_handle, o.m_handle);
        return *this;
    }
    ~Task() {
        if (m_handle) m_handle.destroy();
    }

    /// By hand, on to the next yield; false once it has ended.
    bool Step();
    /// Within this call.
    void RunToEnd() {
        while (Step()) {
        }
    }
    /// The last yield.
    float Value() const;
    bool Valid() const { return bool(m_handle); }
    /// True when it is a member of a component that no longer lives.
    bool HomeIsGone() const;

private:
    explicit Task(std::coroutine_handle<promise_type> handle) : m_handle(handle) {}
    std::coroutine_handle<promise_type> m_handle;
};

struct Task::promise_type {
    promise_type() = default;
    template <class First, class... Rest>
    explicit promise_type(First& first, Rest&...) : Home(HomeOf(first)) {}

    Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    std::suspend_always yield_value(float value) {
        Value = value;
        Yielded = true;
        return {};
    }
    void return_void() {}
    void unhandled_exception() { Failure = std::current_exception(); }

    struct Waiting {
        Task Inner;
        bool await_ready() const { return !Inner.Valid(); }
        void await_suspend(std::coroutine_handle<promise_type> outer) { outer.promise().Inner = &Inner; }
        void await_resume() {}
    };
    /// An inner task begins in the same step and passes its yields through.
    Waiting await_transform(Task inner) { return {std::move(inner)}; }

    ComponentPin Home;
    Task* Inner = nullptr;
    std::exception_ptr Failure;
    float Value = -1;
    bool Yielded = false;

private:
    template <class First>
    static ComponentPin HomeOf(First& first) {
        if constexpr (std::is_base_of_v<Component, First>) {
            return ComponentPin(first);
        } else {
            return ComponentPin();
        }
    }
};

inline float Task::Value() const { return m_handle ? m_handle.promise().Value : -1; }
inline bool Task::HomeIsGone() const { return m_handle && m_handle.promise().Home.HomeIsGone(); }

/// Classes besides components whose member functions may be tasks. Whoever says so keeps them alive.
template <class C>
inline constexpr bool CanBeTaskHome = std::is_base_of_v<Component, C>;

/// References and captures die before a task does, so a task takes its arguments by value.
template <class Argument, bool FIRST>
constexpr bool OutlivesTask() {
    using Plain = std::remove_cvref_t<Argument>;
    if constexpr (FIRST && std::is_lvalue_reference_v<Argument>) return CanBeTaskHome<Plain> || std::is_empty_v<Plain>;
    return !std::is_reference_v<Argument> && !std::is_same_v<Plain, std::string_view> &&
           !std::is_same_v<Plain, std::u16string_view>;
}

template <class... Args>
struct std::coroutine_traits<Task, Args...> {
    using promise_type = Task::promise_type;
};
template <class First, class... Rest>
struct std::coroutine_traits<Task, First, Rest...> {
    static_assert(OutlivesTask<First, true>() && (OutlivesTask<Rest, false>() && ...),
                  "a task takes its arguments by value and is no lambda with captures");
    using promise_type = Task::promise_type;
};

struct RunningTask;

/// One running task. Reads as none once it has ended or was stopped.
class TaskRef {
public:
    TaskRef() = default;
    TaskRef(std::nullptr_t) {}
    explicit operator bool() const;
    /// Calls nothing back. From inside the task's own step, that step runs on to its next yield.
    void Stop();

private:
    friend class Component;
    explicit TaskRef(RunningTask& running);
    Ref<RunningTask> m_running;
};
