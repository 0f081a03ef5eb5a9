#pragma once

/// What a quartz list can be sorted by, in the order of the sort panel's buttons.
enum class eSort_Quartz : int { Default, ID, Get, HaveCnt, Rarity, Elem, Type, Place, Level, Level_Max, GetEXP };
