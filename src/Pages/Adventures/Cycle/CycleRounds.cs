using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Adventures;

/// <summary>Calculates what the gauntlet's pages show from its table rows and the player's progress.</summary>
internal static class CycleRounds
{
    /// <summary>
    /// In the hardest unlocked difficulty, the player can only win a round without a battle ("sweep" it) if the round is at least this many rounds
    /// below their best one. In easier difficulties they can sweep all rounds.
    /// </summary>
    private const int ConfigSweepLastRound = 6;

    public static LocalCycleBattleData State => Player.CycleBattleData;

    /// <summary>Number of rounds in the current difficulty.</summary>
    public static int Total => TotalOf(State.CurrentDifficulty);

    /// <summary>
    /// The player can win easy rounds without a battle. This is the last round for which that is possible, or a number below 1 if there is none.
    /// </summary>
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
