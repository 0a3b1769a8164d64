namespace Hufu.Pages.Teams;

/// <summary>How a hero stands to the row that is being set.</summary>
internal enum HeroStanding
{
    Free,
    InRow,

    /// <summary>Another card of the same person is in the row.</summary>
    TwinInRow,
    InOtherRow,
}
