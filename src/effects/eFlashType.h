#pragma once

/// A blink curve, by its place in FlashManagerObject.
enum class eFlashType : int { Default = 0, Fast = 1 };
