#pragma once

#include "quartz/QuartzPiece.h"
#include "quartz/filter/eSort_Quartz.h"

/// One row of a quartz list.
struct EnforceNodeData {
    /// The group of a worn piece is its wearer times this, plus its socket.
    static constexpr int LIST_GRP_CHR = 10;
    static constexpr int GROUP_FREE = -1;

    EnforceNodeData(int _index, int _group) : m_piece(_index), m_group(_group) {}
    /// Returns the number that a key sorts the row by.
    int GetValue(eSort_Quartz _key) const;

    QuartzPiece m_piece;
    int m_group;
    int m_cnt = 0;  ///< the free pieces of this quartz in the list; 0 in the row of a worn piece
};
