using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>The data with which a fight begins. The same setup and the same commands always produce the same fight.</summary>
public sealed record FightSetup(BattleContent Content, Battlefield Field, int Seed)
{
    /// <summary>The player's heroes, with one legion each. The fight works on copies.</summary>
    public IReadOnlyList<LocalHeroData> Heroes { get; init; } = [];

    public IReadOnlyList<LocalHeroData> Opponents { get; init; } = [];

    /// <summary>
    /// The starting places of the player's legions, in the order of <see cref="Heroes"/>. Each number is the index of a place on the player's side of
    /// the battlefield. If the list is empty, the first legion gets the first place, the second legion the second place, and so on.
    /// </summary>
    public IReadOnlyList<int> Positions { get; init; } = [];

    public IReadOnlyList<int> OpponentPositions { get; init; } = [];

    /// <summary>
    /// Whether the player's heroes cast only the skills chosen in their <see cref="SkillQueue"/>. If false, they choose their skills automatically.
    /// </summary>
    public bool IsCommanded { get; init; } = true;
}
