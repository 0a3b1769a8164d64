using Hufu.LocalServer.Account;
using Hufu.LocalServer.Arena;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Battle;

/// <summary>
/// Answers requests about field battles. The client runs the fights. The server opens them, charges their cost and gives the awards.
/// </summary>
internal static class FightAnswers
{
    private const uint SkipLevel = 8;

    /// <summary>Battle type that the client reports for the battles of timed activities.</summary>
    private const uint TimedActivity = 10;

    /// <summary>
    /// In the gauntlet (a series of battles), the power that a player needs to skip a battle is multiplied by this factor. The client uses the same
    /// factor.
    /// </summary>
    private const float CycleFactor = 1.3f;

    [Answers(MessageId.ReqBattle)]
    public static BattleAck Show(Player player, ReqBattle request)
    {
        var battle = Own(player, request.BattleId);
        return new BattleAck { BattleId = battle.Id, TeamId = battle.TeamId, Enemys = { battle.Enemies } };
    }

    [Answers(MessageId.ReqBattleStart)]
    public static BattleStartAck Start(Player player, ReqBattleStart request)
    {
        if (request.Battletype == ArenaFight.Kind)
            return player.Get<ArenaFight>().Start(request.BattleId);

        var battle = Own(player, request.BattleId);
        March(player, battle, request.Formation);
        return new BattleStartAck { BattleId = battle.Id, TeamId = battle.TeamId, Enemys = { battle.Enemies } };
    }

    [Answers(MessageId.ReqBattleEnd)]
    public static BattleEndAck End(Player player, ReqBattleEnd report)
    {
        if (report.Battletype == ArenaFight.Kind)
            return player.Get<ArenaFight>().End(report);

        var battles = player.Get<Battles>();
        var battle = battles.Find(report.BattleId);
        if (battle != null && report.IsSkip)
            Skip(player, battle, report);
        else if (battle is { IsRunning: true })
            Settle(player, battle, report);
        else
            Repeat(player, battles.Last, report.BattleId);

        // After a battle of a timed activity, the client ignores the award in the usual message. So send the award in a second message, too.
        var paid = battles.Last!.Paid;
        if (paid != null && report.Battletype == TimedActivity)
            player.Push(MessageId.SCGiveLimitBattleAward, new GiveAward { Award = paid });
        return new BattleEndAck { BattleId = report.BattleId, Victory = paid != null };
    }

    /// <summary>
    /// Returns the factor for the power that a player needs to skip a battle. The player's heroes need at least the power of the enemies, multiplied
    /// by this factor. In the gauntlet (a series of battles), the caller must also multiply by <see cref="CycleFactor"/>.
    /// </summary>
    public static float SkipMultiple(Realm realm) =>
        float.Parse(realm.Tables.Get<ParameterActivityTable>().findByName(ActivityParameter.SKIP_BATTLE_UI_MULTIPLE)!.Value);

    private static Encounter Own(Player player, ulong id) => player.Get<Battles>().Find(id) ?? throw new Refusal(ErrorCode.BattleNotFound);

    private static void March(Player player, Encounter battle, uint formation)
    {
        var formations = player.Get<Formations>().All;
        Refusal.Unless(formation < formations.Length, ErrorCode.InvalidFormation);
        player.Get<Battles>().Start(battle, formations[formation].HeroId.Where(id => player.Heroes.Find(id) != null));
        player.Report(new BattleStarting(battle));
        Refusal.Unless(battle.IsRunning, ErrorCode.InvalidFormation);
        player.Pay(CurrencyType.PROVISIONS, (uint)EnemyTeams.Row(player.Realm, (int)battle.TeamId).ProvisionsCost);
    }

    private static void Skip(Player player, Encounter battle, ReqBattleEnd report)
    {
        Refusal.Unless(player.Record.Level >= SkipLevel, ErrorCode.SkilpBattleLevelInvalid);
        March(player, battle, player.Get<Formations>().Current);
        var power = HeroWorth.Of(player, [.. battle.Heroes.Select(id => HeroAnswers.Own(player, id))]).Sum(hero => hero.Power);
        var multiple = SkipMultiple(player.Realm) * (battle.Source == BattleSource.CycleRound ? CycleFactor : 1);
        Refusal.Unless(power >= multiple * HeroWorth.PowerOf(player.Realm, battle.Enemies), ErrorCode.SkilpBattleFightValInvalid);
        Settle(player, battle, new ReqBattleEnd(report) { Victory = true });
    }

    private static void Settle(Player player, Encounter battle, ReqBattleEnd report)
    {
        foreach (var (enemy, losses) in battle.Enemies.Zip(report.Enemys))
        {
            enemy.HeroHp = Share(losses.HeroHp);
            enemy.SoldierHp = Share(losses.SoldierHp);
        }

        var heroes = battle.Heroes.ToArray();
        var award = report.Victory ? Treasury.Reckon(player, EnemyTeams.Row(player.Realm, (int)battle.TeamId).AwardID) : new Award();
        player.Get<Battles>().End(battle, report.Victory ? award : null);
        player.Report(new BattleEnded(battle, report, award));
        if (!report.Victory)
            return;

        // Merges equal items, because several handlers may have added the same one.
        var sums = award.Items.GroupBy(static item => (item.Type, item.Id, item.Isext))
            .Select(static same => new AwardItem(same.First()) { Num = (uint)same.Sum(static item => item.Num) }).ToArray();
        award.Items.Clear();
        award.Items.Add(sums);
        player.Give(award, heroes);
    }

    /// <summary>
    /// Answers a battle report that the client has sent a second time. The message about the award is sent again, but the player doesn't get the
    /// award twice.
    /// </summary>
    private static void Repeat(Player player, Encounter? last, ulong id)
    {
        Refusal.Unless(last?.Id == id, ErrorCode.BattleNotFound);
        if (last!.Paid is { } award)
            player.Push(MessageId.GiveAward, new GiveAward { Award = award }, PushTurn.Award);
    }

    private static float Share(float told) => float.IsNaN(told) ? 0 : Math.Clamp(told, 0, 1);
}
