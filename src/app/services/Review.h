#pragma once

/// Asks the player for a review in the store, once.
class Review {
public:
    /// Returns false where the game is in no store, as on a desktop.
    static bool HasStore();
    /// Opens the store page. With `_flg_on` the game doesn't ask again.
    static void RequestReview(bool _non_pop_up, bool _flg_on);
    /// Returns whether a script may ask: there is a store, and the player has not been there yet.
    static bool CheckCanReviewEvent();
};
