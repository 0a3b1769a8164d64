/*
 * Runs a player's arena attack from the used attempt to the reward. Start and a skipped End both
 * pass through Begin, which checks the request, takes an attempt and clears the previous result.
 * End then settles the fight through ArenaPlace and keeps the result and award, so that a repeated
 * report of a fought battle is answered from these fields.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using AwardItem = NetMsg.AwardItem;

namespace Hufu.LocalServer.Arena;

/// <summary>A player's latest attack in the arena. Arena fights have no battle id of their own. The defender's user id is used instead.</summary>
internal sealed class ArenaFight : RulerPart
{
    /// <summary>Battle type that the client sends for arena fights, whether they are fought or skipped.</summary>
    public const uint Kind = 1;

    private const uint PointsPerFight = 2;
    private const uint MedalsPerWin = 10;

    /// <summary>
    /// Stays set after the fight, so that a repeated report still matches. It is 0 until the first
    /// fight begins.
    /// </summary>
    private uint defender;

    /// <summary>Result of the fight, which is sent again if the client didn't receive the first reply. Null while the fight is running.</summary>
    private BattleEndAck? outcome;
    /// <summary>
    /// Null while the fight is running and after a defeat.
    /// </summary>
    private Award? paid;

    public BattleStartAck Start(ulong opponent)
    {
        var troop = Begin(opponent).Show().Troop;
        return new BattleStartAck
        {
            BattleId = opponent,
            Username = troop.Username,
            Enemys = { troop.General.Where(hero => hero.Heroid != 0) },
            Title = troop.Title,
            Atlashero = { troop.Atlashero },
            Effs = { troop.Effs },
            Buffvec = { CityBuffs(troop) },
        };
    }

    public BattleEndAck End(ReqBattleEnd report)
    {
        if (report.IsSkip)
            CheckSkip(Begin(report.BattleId));
        // The test for 0 rejects a report with battle id 0 when no fight has begun. For a skip,
        // Begin has just set this field.
        Refusal.Unless(defender != 0 && defender == report.BattleId, ErrorCode.BattleNotFound);
        if (outcome == null)
            Settle(report.IsSkip || report.Victory);
        else if (paid != null)
            Player.Push(MessageId.GiveAward, new GiveAward { Award = paid.Clone() }, PushTurn.Award);
        return outcome!.Clone();
    }

    private Rival Begin(ulong opponent)
    {
        var rival = Player.Get<Opponents>().Find(opponent);
        var attempts = Player.ReadAttribute(USER_ATTR.SVR_DAY_ARENA_TIMES_KEY);
        var leastLevel = Realm.Tables.Get<FunctionOpenFunctionTable>().find(row => row.Type == FunctionType.ARENARANK)!.ConditionNum;
        Refusal.Unless(Player.Record.Level >= leastLevel, ErrorCode.SkilpBattleLevelInvalid);
        Refusal.Unless(attempts > 0, ErrorCode.NoTimes);
        Refusal.Unless(Attackers().Length > 0, ErrorCode.InvalidFormation);
        // The checks come first, so a refusal above costs no attempt, and the subtraction can't go
        // below 0. The attempt is used when the fight begins, whatever its result.
        Player.SetAttribute(USER_ATTR.SVR_DAY_ARENA_TIMES_KEY, attempts - 1);
        Player.AddToAttribute(USER_ATTR.SVR_DAY_ARENA_SCORE_KEY, PointsPerFight);
        Player.Did(GoalType.PVP_TIMES);
        defender = rival.Id;
        // Without this reset, a second fight against the same opponent would return the result of
        // the first.
        outcome = null;
        paid = null;
        return rival;
    }

    private HeroInfo[] Attackers() => [.. Player.Get<ArenaPlace>().Teams[ArenaTeams.Attack].Herouid.Select(Player.Heroes.Find).OfType<HeroInfo>()];

    /// <summary>
    /// The guild buffs of a city count only if the troop's force holds it too. A force or guild id
    /// of 0 matches no city.
    /// </summary>
    private IEnumerable<uint> CityBuffs(TroopInfo troop) => Realm.Land.Cities.Where(city => troop.Forceid != 0 && city.Force == troop.Forceid)
        .SelectMany(city => Realm.Land.Row(city.CityId)!.CityOccForceBuff
            .Concat(troop.Guildid != 0 && city.Guild == troop.Guildid ? Realm.Land.Row(city.CityId)!.CityOccGuildBuff : []))
        .Select(buff => (uint)buff);

    private void CheckSkip(Rival rival)
    {
        var own = Player.Get<ArenaPlace>().Rank;
        var power = HeroWorth.Of(Player, Attackers()).Sum(hero => hero.Power);
        // Only an opponent with the same or a worse rank can be skipped, so a player without a
        // rank can't skip.
        Refusal.Unless(own != 0 && rival.Rank >= own, ErrorCode.SkilpBattleFightValInvalid);
        Refusal.Unless(power >= FightAnswers.SkipMultiple(Realm) * Rival.PowerOf(Realm, rival.Show().Troop), ErrorCode.SkilpBattleFightValInvalid);
    }

    private void Settle(bool isWin)
    {
        var own = Rival.Of(Player);
        // Must be read before the fight is settled, because a win can change it. In contrast,
        // own.Rank is looked up at each access and gives the new rank below.
        var before = Player.Get<ArenaPlace>().Rank;
        ArenaPlace.Settle(own, new Rival(Realm, defender), isWin);
        outcome = new BattleEndAck { BattleId = defender, Victory = isWin, Oldrank = before, Newrank = own.Rank };
        if (!isWin)
            return;

        paid = new Award { Items = { new AwardItem { Type = (uint)AwardItemType.USER_ATTR, Id = USER_ATTR.SVR_FOREVER_ARENA_PVP_MEDAL, Num = MedalsPerWin } } };
        if (NoteBest(own.Rank) is > 0 and var gold)
            paid.Items.Add(new AwardItem { Type = (uint)AwardItemType.GOLD, Num = gold });
        Player.Give(paid.Clone());
    }

    /// <summary>
    /// If the rank is the player's best one so far, stores the rank and returns the gold for all ranks that the player has newly reached. Otherwise,
    /// returns 0.
    /// </summary>
    private uint NoteBest(uint rank)
    {
        var best = Player.ReadAttribute(USER_ATTR.SVR_FOREVER_ARENA_TOP_RANK_KEY);
        if (rank == 0 || (best != 0 && rank >= best))
            return 0;
        Player.SetAttribute(USER_ATTR.SVR_FOREVER_ARENA_TOP_RANK_KEY, rank);
        Player.SetAttribute(USER_ATTR.SVR_FOREVER_ARENA_TOP_RANK_TIME_KEY, Realm.Now);
        var former = best == 0 ? Ladder.LastRank : best;
        // Counts the ranks that each band shares with the range from the new rank up to, but not
        // including, the former best. Going from 40 to 25, a band from 20 to 30 counts 30 - 25 = 5
        // ranks. Each band's gold is rounded up separately.
        return (uint)Realm.Tables.Get<PvpHighRankAwardTable>().filter(_ => true)
            .Sum(band => (int)MathF.Ceiling(band.AwardID * Math.Max(0, Math.Min(former, band.Rank[1]) - Math.Max(rank, band.Rank[0]))));
    }
}
