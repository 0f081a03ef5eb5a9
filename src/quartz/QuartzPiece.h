#pragma once

/// A copy of what the inventory says about one piece of quartz.
struct QuartzPiece {
    /// `_index` is an inventory record that holds a piece.
    explicit QuartzPiece(int _index);
    bool IsMaxLevel() const;
    /// Returns the experience that it gives when it is fed to another piece.
    int GetMaterialValue() const;

    int m_index;
    int m_id;  ///< the row of the quartz table
    int m_level;
    int m_exp;  ///< the total since level 1
    bool m_lock;
};
