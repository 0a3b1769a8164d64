namespace Hufu.Pages.Teams;

/// <summary>Whether a hero can join the row that the player is editing.</summary>
internal enum HeroStanding
{
    Free,
    InRow,

    /// <summary>The row already contains another copy of the same hero.</summary>
    TwinInRow,
    InOtherRow,
}
