using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Samples;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>A series of battles for one player, who chooses the difficulty. After each victory the next enemy appears on a road.</summary>
internal sealed class Gauntlet : RulerPart, IPushed<Gauntlet>
{
    private const uint RestartsPerDay = 3;
    private const int RoundsNeverSkipped = 6;

    /// <summary>Highest round that the player has won at each difficulty.</summary>
    private readonly Dictionary<uint, uint> best = [];

    /// <summary>The chosen difficulty; 0 if none is chosen.</summary>
    private uint difficulty;
    private uint round;
    private uint restarts;
    private CycleBattleInfoAck enemy = new();

    public RoadSpot Spot => new(enemy.EnemyPath, enemy.Percent);

    private CycleBattleCycleTable Rounds => Realm.Tables.Get<CycleBattleCycleTable>();

    /// <summary>
    /// Highest difficulty that the player can choose. To unlock the next difficulty, the player must win all rounds of the previous one.
    /// </summary>
    private uint Hardest => (uint)Math.Min(
        Rounds.filter(_ => true).Max(row => row.Difficulty), 1 + best.Where(reached => reached.Value >= Rounds.GetTotalRound((int)reached.Key)).Select(reached => reached.Key).DefaultIfEmpty().Max());

    private uint Record => best.GetValueOrDefault(Hardest);

    public void Push(Gauntlet before)
    {
        if (!Progress().Equals(before.Progress()))
            Player.Push(MessageId.ReqCycleBattle, Progress());
        if (!enemy.Equals(before.enemy))
            Player.Push(MessageId.ReqCycleBattleInfo, enemy);
    }

    /// <summary>Marks the current round as won and moves on to the next.</summary>
    /// <returns>The award for the round, which is larger the first time.</returns>
    public Award Pass()
    {
        var row = Rounds.findByDifficultyAndRound((int)difficulty, (int)round)!;
        var award = Treasury.Reckon(Player, row.NormalAward, (int)round);
        if (round > best.GetValueOrDefault(difficulty))
        {
            best[difficulty] = round;
            award.Items.Add(Treasury.Reckon(Player, row.FirstTimeAward, (int)round).Items);
        }

        Player.Did(GoalType.CYCLE_BATTLE);
        MoveTo(difficulty, round < Rounds.GetTotalRound((int)difficulty) ? round + 1 : 0);
        return award;
    }

    [Answers(MessageId.ReqCycleBattle)]
    public static CycleBattleAck Show(Player player) => player.Get<Gauntlet>().Progress();

    [Answers(MessageId.ReqCycleBattleInfo)]
    private static CycleBattleInfoAck Enemy(Player player) => player.Get<Gauntlet>().enemy;

    [Answers(MessageId.ReqSelectCycleDiff)]
    private static SelectCycleDiffAck Choose(Player player, ReqSelectCycleDiff choice)
    {
        var own = player.Get<Gauntlet>();
        Refusal.Unless(own.difficulty == 0 && choice.Difficulty > 0 && choice.Difficulty <= own.Hardest, ErrorCode.SelectCycDiffError);
        own.MoveTo(choice.Difficulty, 1);
        return new SelectCycleDiffAck { Difficulty = choice.Difficulty };
    }

    [Answers(MessageId.ReqRefresshCycle)]
    private static RefresshCycleAck Restart(Player player)
    {
        var own = player.Get<Gauntlet>();
        Refusal.Unless(own.difficulty > 0 && own.restarts < RestartsPerDay, ErrorCode.RefresshCycError);
        own.restarts++;
        own.MoveTo(0, 0);
        return new RefresshCycleAck { LeftUnlockTimes = RestartsPerDay - own.restarts };
    }

    /// <summary>Wins the gauntlet's current round without a battle.</summary>
    [Answers(MessageId.CSCycleClearReq)]
    private static SCCycleClearAck Skip(Player player)
    {
        var own = player.Get<Gauntlet>();
        Refusal.Unless(own.difficulty > 0, ErrorCode.ClearCycleDiffInvalid);

        // At the highest unlocked difficulty, the player can only skip rounds that are at least 6 below the highest round they have won. For example,
        // after winning round 10, they can skip rounds 1 to 4. At lower difficulties, they can skip every round.
        var canSkip = own.difficulty < own.Hardest || own.round + RoundsNeverSkipped <= own.Record;
        Refusal.Unless(own.round > 0 && canSkip, ErrorCode.ClearCycleRoundInvalid);
        var award = own.Pass();
        player.Give(award, player.Get<Formations>().Companions);
        return new SCCycleClearAck { Award = award };
    }

    [Hears]
    private static void Furnish(Player player, SampleRuler sample) => player.Get<Gauntlet>().MoveTo(1, 1);

    /// <summary>Starts the gauntlet if the tutorial's next lesson needs it, but the player has skipped the step that starts it.</summary>
    [Hears]
    private static void Resume(Player player, GuideRowAhead ahead)
    {
        if (ahead.IsResumed && ahead.Is("TutorialTeamMove") && player.Get<Gauntlet>().difficulty == 0)
            player.Get<Gauntlet>().MoveTo(1, 1);
    }

    [Hears]
    private static void Renew(Player player, NewDay news) => player.Get<Gauntlet>().restarts = 0;

    /// <summary>Begins the next round after a victory. The usual award for defeating a team is replaced by the award for the round.</summary>
    [Hears(Order = int.MinValue)]
    private static void GoOn(Player player, BattleEnded news)
    {
        if (news is not { IsWin: true, Battle.Source: BattleSource.CycleRound } || news.Battle.Id != player.Get<Gauntlet>().enemy.BattleId)
            return;
        news.Award.Items.Clear();
        news.Award.Items.Add(player.Get<Gauntlet>().Pass().Items);
    }

    private CycleBattleAck Progress() => new()
    {
        MaxDifficulty = Hardest,
        CurDifficulty = difficulty,
        CurRound = round,
        LeftUnlockTimes = RestartsPerDay - restarts,
        MaxRound = Record,
    };

    /// <summary>Sets the difficulty and the round, and creates the enemy of this round.</summary>
    /// <param name="chosen">The difficulty; 0 if the player must choose one first.</param>
    /// <param name="next">The round; 0 if there is no round to play. This is the case until the player has chosen a difficulty, and after the last
    /// round.</param>
    private void MoveTo(uint chosen, uint next)
    {
        Player.Get<Battles>().Close(BattleSource.CycleRound, round);
        difficulty = chosen;
        round = next;
        enemy = new CycleBattleInfoAck();
        if (next > 0 && Rounds.findByDifficultyAndRound((int)chosen, (int)next) is { EnemyTeams: var teams })
        {
            var spot = Wayside.FreeSpot(Player);
            var battle = Player.Get<Battles>().Open(BattleSource.CycleRound, next, teams[Realm.Chance.Next(teams.Length)]);
            enemy = new CycleBattleInfoAck { EnemyPath = spot.Road, Percent = spot.Share, BattleId = battle.Id, EnemyTeam = battle.TeamId };
        }
    }
}
