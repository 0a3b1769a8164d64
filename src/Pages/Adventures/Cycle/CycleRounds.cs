using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Adventures;

/// <summary>Calculates what the gauntlet's pages show. Uses the design tables and the player's progress.</summary>
internal static class CycleRounds
{
    /// <summary>
    /// Number of won rounds that can't be skipped. These are the last ones: after 20 won rounds, the player can skip only the first 14. This only
    /// applies to the highest difficulty that the player has unlocked.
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
