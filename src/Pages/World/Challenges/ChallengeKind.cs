namespace Hufu.Pages.World;

/// <summary>The types of challenges that heroes offer to the player.</summary>
internal enum ChallengeKind
{
    Duel,
    Battle,
    Question,
}
