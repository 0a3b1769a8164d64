using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Ground;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>A ruler's series of battles: he chooses how hard it is, and each victory puts the next enemy on a road.</summary>
internal sealed class Gauntlet : RulerPart
{
    private const uint RestartsPerDay = 3;

    /// <summary>How far he has ever come in each difficulty.</summary>
    private readonly Dictionary<uint, uint> best = [];

    /// <summary>0 until he has chosen.</summary>
    private uint difficulty;
    private uint round;
    private uint restarts;
    private CycleBattleInfoAck enemy = new();

    public RoadSpot Spot => new(enemy.EnemyPath, enemy.Percent);

    private CycleBattleCycleTable Rounds => Realm.Tables.Get<CycleBattleCycleTable>();

    /// <summary>Whoever has come through one difficulty may choose the next.</summary>
    private uint Hardest => (uint)Math.Min(
        Rounds.filter(_ => true).Max(row => row.Difficulty), 1 + best.Where(reached => reached.Value >= Rounds.GetTotalRound((int)reached.Key)).Select(reached => reached.Key).DefaultIfEmpty().Max());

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

    [Hears]
    private static void Renew(Player player, NewDay news) => player.Get<Gauntlet>().restarts = 0;

    [Hears]
    private static void GoOn(Player player, BattleEnded news)
    {
        if (news is not { IsWin: true, Battle.Source: BattleSource.CycleRound })
            return;
        var own = player.Get<Gauntlet>();
        if (news.Battle.Id != own.enemy.BattleId)
            return;
        var row = own.Rounds.findByDifficultyAndRound((int)own.difficulty, (int)own.round)!;
        var isFirst = own.round > own.best.GetValueOrDefault(own.difficulty);
        if (isFirst)
            own.best[own.difficulty] = own.round;
        news.Award.Items.Add(Treasury.Reckon(player, isFirst ? row.FirstTimeAward : row.NormalAward).Items);
        player.Did(GoalType.CYCLE_BATTLE);
        own.MoveTo(own.difficulty, own.round + 1);
    }

    private CycleBattleAck Progress() => new()
    {
        MaxDifficulty = Hardest,
        CurDifficulty = difficulty,
        CurRound = round,
        LeftUnlockTimes = RestartsPerDay - restarts,
        MaxRound = (uint)Rounds.GetTotalRound((int)Math.Max(1, difficulty)),
    };

    /// <summary>Past the last round no enemy stands.</summary>
    private void MoveTo(uint chosen, uint next)
    {
        Player.Get<Battles>().Close(BattleSource.CycleRound, round);
        (difficulty, round, enemy) = (chosen, next, new CycleBattleInfoAck());
        if (next > 0 && Rounds.findByDifficultyAndRound((int)chosen, (int)next) is { EnemyTeams: var teams })
        {
            var (spot, battle) = (Wayside.FreeSpot(Player), Player.Get<Battles>().Open(BattleSource.CycleRound, next, teams[Realm.Chance.Next(teams.Length)]));
            enemy = new CycleBattleInfoAck { EnemyPath = spot.Road, Percent = spot.Share, BattleId = battle.Id, EnemyTeam = battle.TeamId };
        }

        Player.Push(MessageId.ReqCycleBattle, Progress());
        Player.Push(MessageId.ReqCycleBattleInfo, enemy.Clone());
    }
}
