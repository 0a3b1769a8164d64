namespace Hufu.Pages.Teams;

/// <summary>Sort orders for the player's heroes on the troop page.</summary>
internal enum TroopOrder
{
    /// <summary>The members of the current row first, then all others, each from best to worst.</summary>
    Star,
    Power,

    /// <summary>Heroes who are in a row, sorted by row and place.</summary>
    TimeIn,
}
