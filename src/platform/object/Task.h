#pragma once

#include <coroutine>
#include <exception>
#include <string_view>
#include <type_traits>
#include <utility>

#include "platform/object/Ref.h"

class Component;

/// Keeps a component's memory from being freed while one of its member coroutines exists. It can still be destroyed.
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

/// A coroutine that runs over several frames. Each step yields a float: the fraction done, or -1 if unknown.
/// It does nothing until it is passed to Component::Start or stepped by hand.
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

    /// Runs the task to its next `co_yield`. Returns false once it has ended.
    bool Step();
    /// Runs all remaining steps immediately.
    void RunToEnd() {
        while (Step()) {
        }
    }
    /// Returns the value of the latest `co_yield`: the fraction done, or -1.
    float Value() const;
    bool Valid() const { return bool(m_handle); }
    /// Returns true if the task is a member function of a component that has been destroyed.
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
    /// Lets a task `co_await` another, which starts in the same step and whose yields are passed through.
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

/// Specialise this to allow member tasks in a class that is not a component. The instance must outlive its tasks.
template <class C>
inline constexpr bool CanBeTaskHome = std::is_base_of_v<Component, C>;

/// Checks a task's argument type. References and captures would dangle, so a task takes its arguments by value.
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

/// A handle to a running task. It becomes empty when the task ends or is stopped.
class TaskRef {
public:
    TaskRef() = default;
    TaskRef(std::nullptr_t) {}
    explicit operator bool() const;
    /// Stops the task without any callback. If the task stops itself, it still runs on to its next `co_yield`.
    void Stop();

private:
    friend class Component;
    explicit TaskRef(RunningTask& running);
    Ref<RunningTask> m_running;
};
