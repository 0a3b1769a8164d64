namespace Hufu.Pages.Teams;

/// <summary>The orders in which the troop page lists the player's heroes.</summary>
internal enum TroopOrder
{
    /// <summary>The members of the row, then all others, the best cards first.</summary>
    Star,
    Power,

    /// <summary>Those who stand in a row, by row and place.</summary>
    TimeIn,
}
