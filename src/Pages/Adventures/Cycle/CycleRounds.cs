using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Adventures;

/// <summary>
/// Provides facts about the gauntlet, a series of battles: the number of rounds, the enemies in each round, and which rounds the player can skip.
/// </summary>
internal static class CycleRounds
{
    /// <summary>
    /// Number of rounds that the player must fight again although they have already won them. These are always the last rounds that they have won.
    /// For example, a player who has won rounds 1 to 20 can skip rounds 1 to 14, but not rounds 15 to 20. This only applies to the highest unlocked
    /// difficulty. At lower difficulties, the player can skip all rounds.
    /// </summary>
    private const int ConfigSweepLastRound = 6;

    public static LocalCycleBattleData State => Player.CycleBattleData;

    /// <summary>Number of rounds in the current difficulty.</summary>
    public static int Total => TotalOf(State.CurrentDifficulty);

    /// <summary>Highest round that the player can skip. A skipped round counts as won. If the value is below 1, no round can be skipped.</summary>
    public static int SweepLimit => State.CurrentDifficulty < State.MaxDifficulty ? Total : State.MaxRound - ConfigSweepLastRound;

    public static bool CanSweep => State.CurrentRound > 0 && State.CurrentRound <= SweepLimit;

    public static int TotalOf(int difficulty) => CycleBattleCycleTable.Instance.GetTotalRound(difficulty);

    public static CycleBattleCycleData? Row(int difficulty, int round) => CycleBattleCycleTable.Instance.findByDifficultyAndRound(difficulty, round);

    public static EnemyTeamData? Team(int difficulty, int round) =>
        Row(difficulty, round)?.EnemyTeams is [var first, ..] ? EnemyTeamTable.Instance.findById(first) : null;

    public static EnemyEnemyData? Leader(int difficulty, int round) => Team(difficulty, round) is { } team
        ? EnemyEnemyTable.Instance.find(enemy => team.Member1(new EnemyFilterExpressionData { BaseData = enemy }))
        : null;
}
