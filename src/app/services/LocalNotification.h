/*
 * Keeps the reminder calls available while the scheduling, suspending, resuming and deleting
 * methods do nothing. Only NotificationOK, which sets a shared flag, and Log have an effect.
 */
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "platform/device/Log.h"

/// Reminders outside the game. None is ever scheduled.
class LocalNotification {
public:
    static void NotificationOK() { m_notification_ok = true; }
    static void SetNotification(std::span<const std::u16string>, std::span<const std::u16string>,
                                std::span<const int>) {}
    static void SetNotification(std::u16string_view, std::u16string_view, int) {}
    static void Notification_Suspend(std::u16string_view, std::u16string_view, int, int, int) {}
    static void Notification_Resume() {}
    static void DeleteNotification() {}
    // The leading :: reaches the platform's Log, since the plain name means this method here.
    static void Log(const std::string& _message) { ::Log::Line(_message); }

    static inline bool m_notification_ok = false;
};
