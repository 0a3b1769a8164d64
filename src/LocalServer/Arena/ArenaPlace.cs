using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Samples;
using Hufu.LocalServer.Teams;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Arena;

/// <summary>
/// A player's data in the arena: rank, teams and fight records. Every few hours, a computer-controlled opponent with a lower rank may attack the
/// player.
/// </summary>
internal sealed class ArenaPlace : RulerPart
{
    private const int RecordsKept = 20;
    private const int ShortestPeace = 3 * 3600;
    private const int LongestPeace = 9 * 3600;

    private readonly List<ArenaRecordInfo> records = [];
    private uint nextRaid;

    /// <summary>
    /// The player's rank, or 0 if they have none. Players get a rank when they first win a fight in the arena. They lose it if a player without a
    /// rank beats them. Set by <see cref="Ladder"/>.
    /// </summary>
    public uint Rank { get; set; }

    /// <summary>The attack team and the defence team: their heroes and the position of each.</summary>
    public CSUpdateArenaInfo[] Teams { get; } = [new(), new()];

    public override uint Due => nextRaid;

    /// <summary>Updates the ranks if the attacker has won, and adds the fight to the records of both players. Robots have no records.</summary>
    public static void Settle(Rival attacker, Rival defender, bool attackerWins)
    {
        var first = attacker.Show();
        var second = defender.Show();
        if (attackerWins)
            attacker.Realm.Get<Ladder>().Climb(attacker, defender);
        attacker.Ruler?.Get<ArenaPlace>().Note(first.Rank, second, isAttack: true, attackerWins);
        defender.Ruler?.Get<ArenaPlace>().Note(second.Rank, first, isAttack: false, !attackerWins);
    }

    public override void Advance()
    {
        nextRaid = 0;
        if (Rank is 0 or Ladder.LastRank)
            return;
        var below = Realm.Chance.Next((int)Rank + 1, (int)Math.Min(Ladder.LastRank, Rank + Opponents.Reach(Rank)) + 1);
        var raider = Realm.Get<Ladder>().At((uint)below);
        var own = Rival.Of(Player);

        // Real players never attack automatically. If the chosen attacker is a real player, there is no attack this time.
        if (raider.Ruler is not { IsComputer: false })
            Settle(raider, own, Clash.Between(Realm.Chance, Rival.PowerOf(Realm, raider.Show().Troop), Rival.PowerOf(Realm, own.Show().Troop)).AttackerWins);
        AwaitRaid();
    }

    [Answers(MessageId.CSGetArenaRecord)]
    private static SCGetArenaRecordAck Records(Player player) => new() { Record = new ArenaRecordInfos { Record = { player.Get<ArenaPlace>().records } } };

    [Hears]
    private static void Name(Player player, BusyHeroes busy) => busy.Ids.UnionWith(player.Get<ArenaPlace>().Teams.SelectMany(team => team.Herouid));

    [Hears]
    private static void Furnish(Player player, SampleRuler sample)
    {
        var arena = player.Get<ArenaPlace>();
        var ladder = player.Realm.Get<Ladder>();
        var own = Rival.Of(player);
        var heroes = player.Heroes.Select(hero => hero.Udid).Take(Player.TeamSize);
        for (var team = 0; team < arena.Teams.Length; team++)
            arena.Teams[team] = new CSUpdateArenaInfo { Type = (uint)team, Herouid = { heroes }, Formation = { 0, 1, 2, 3, 4 } };

        // Fill the list of fight records with examples. The player starts at rank 47 and has four fights: a won attack, a lost attack, a won defence
        // and a lost defence.
        ladder.Swap(own, 47);
        Settle(own, ladder.At(31), attackerWins: true);
        Settle(own, ladder.At(24), attackerWins: false);
        Settle(ladder.At(39), own, attackerWins: false);
        Settle(ladder.At(36), own, attackerWins: true);
        foreach (var (place, record) in arena.records.Index())
            record.Time -= (uint)((arena.records.Count - place) * ShortestPeace + place * 431);
        player.SetAttribute(USER_ATTR.SVR_FOREVER_ARENA_TOP_RANK_KEY, 31);
        player.SetAttribute(USER_ATTR.SVR_FOREVER_ARENA_TOP_RANK_TIME_KEY, arena.records[0].Time);
    }

    private void Note(uint before, RankInfo other, bool isAttack, bool isVictory)
    {
        if (Player.IsComputer)
            return;
        records.Add(new ArenaRecordInfo
        {
            Isattack = isAttack,
            Isvictory = isVictory,
            Time = Realm.Now,
            Rank = Height(Rank) - Height(before),
            Opponentuserid = other.Userid,
            Opponentlevel = other.Level,
            Opponentname = other.Troop.Username,
            Heroclassid = other.Troop.General.First(hero => hero.Heroid != 0).Heroid,
        });
        records.RemoveRange(0, Math.Max(0, records.Count - RecordsKept));
        AwaitRaid();

        static int Height(uint rank) => rank == 0 ? 0 : (int)(Ladder.LastRank + 1 - rank);
    }

    private void AwaitRaid()
    {
        if (nextRaid == 0 && Rank != 0)
            nextRaid = Realm.Again((uint)Realm.Chance.Next(ShortestPeace, LongestPeace));
    }
}
