#pragma once

/// A kind of blinking, by its index in FlashManagerObject.
enum class eFlashType : int { Default = 0, Fast = 1 };
