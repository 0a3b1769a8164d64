using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>All that a fight starts from. The same set-up and the same commands give the same fight.</summary>
public sealed record FightSetup(BattleContent Content, Battlefield Field, int Seed)
{
    /// <summary>The player's heroes, a legion each. The fight works on copies.</summary>
    public IReadOnlyList<LocalHeroData> Heroes { get; init; } = [];

    public IReadOnlyList<LocalHeroData> Opponents { get; init; } = [];

    /// <summary>The place of each own hero among the field's; without them the legions take the first places.</summary>
    public IReadOnlyList<int> Positions { get; init; } = [];

    public IReadOnlyList<int> OpponentPositions { get; init; } = [];

    /// <summary>The own heroes cast what their <see cref="SkillQueue"/> is told; otherwise they decide as the enemies do.</summary>
    public bool IsCommanded { get; init; } = true;
}
