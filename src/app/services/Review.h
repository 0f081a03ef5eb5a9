#pragma once

/// Asks the player for a review in the store, once.
class Review {
public:
    /// Opens the store page. With `_flg_on` the game doesn't ask again.
    static void RequestReview(bool _non_pop_up, bool _flg_on);
    static bool CheckCanReviewEvent();
};
