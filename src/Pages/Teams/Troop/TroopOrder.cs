namespace Hufu.Pages.Teams;

/// <summary>Sort orders for the player's heroes on the troop page.</summary>
internal enum TroopOrder
{
    /// <summary>
    /// First the members of the team that the player is editing, then all other heroes. In both groups, heroes with more stars come first.
    /// </summary>
    Star,
    Power,

    /// <summary>First the heroes who are in a team, sorted by team and place, then all others.</summary>
    TimeIn,
}
