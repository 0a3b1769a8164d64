namespace Hufu.Pages.Teams;

/// <summary>Whether a hero can join the team or formation that the player is editing.</summary>
internal enum HeroStanding
{
    Free,
    InRow,

    /// <summary>The team already contains another copy of the same hero.</summary>
    TwinInRow,
    InOtherRow,
}
