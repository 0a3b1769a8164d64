namespace Hufu.Pages.World;

/// <summary>How a hero wants to try the player.</summary>
internal enum ChallengeKind
{
    Duel,
    Battle,
    Question,
}
