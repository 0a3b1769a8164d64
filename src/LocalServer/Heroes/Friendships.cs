using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>How close a ruler is to each hero of the age.</summary>
internal sealed class Friendships : RulerPart, IPushed<Friendships>
{
    /// <summary>By hero class, the level up to which the awards have been given.</summary>
    private readonly Dictionary<uint, uint> rewarded = [];

    public Ledger<HeroFriendship> All { get; } = new(friendship => friendship.HeroClass);

    public int Order => RecordOrder.Belongings;

    /// <summary>The row of a level tells what it takes to leave it; the last one only fills up.</summary>
    public void Add(uint heroClass, uint points)
    {
        var friendship = All.Find(heroClass) ?? All.Add(new HeroFriendship { HeroClass = heroClass });
        friendship.FriendshipExp += points;
        var levels = Realm.Tables.Get<HeroFriendshipLevelUpTable>();
        while (HeroFriendshipLevelUpTableCustom.findByLevel(levels, (int)friendship.FriendshipLv) is { Exp: > 0 } level && friendship.FriendshipExp >= level.Exp)
        {
            if (HeroFriendshipLevelUpTableCustom.findByLevel(levels, (int)friendship.FriendshipLv + 1) == null)
            {
                friendship.FriendshipExp = (uint)level.Exp;
                break;
            }
            friendship.FriendshipExp -= (uint)level.Exp;
            friendship.FriendshipLv++;
        }
        Player.Report(new FriendshipGrew(heroClass, points));
    }

    /// <summary>What the present level with a hero means for gifts and lessons.</summary>
    public HeroFriendshipLevelUpData Terms(uint heroClass) =>
        Realm.Tables.Get<HeroFriendshipLevelUpTable>().findByLevel((int)(All.Find(heroClass)?.FriendshipLv ?? 0)) ?? new HeroFriendshipLevelUpData();

    /// <summary>The awards for the levels that were passed since the last visit. The last level pays whenever it is full, and begins anew.</summary>
    public List<int> TakeAwards(HeroHeroClassData host)
    {
        var id = (uint)host.ID;
        var awards = new List<int>();
        if (All.Find(id) is not { } friendship)
            return awards;
        for (var level = rewarded.GetValueOrDefault(id); level < friendship.FriendshipLv && host.FriendshipAwards.Length > 0; level++)
            awards.Add(host.FriendshipAwards[Math.Min(level, host.FriendshipAwards.Length - 1)]);
        rewarded[id] = friendship.FriendshipLv;
        if (Terms(id).Exp is > 0 and var need && friendship.FriendshipExp >= need)
        {
            friendship.FriendshipExp = 0;
            awards.Add(host.InfanityFriendshipAward);
        }
        return awards;
    }

    public void Push(Friendships before)
    {
        if (All.ChangesSince(before.All, gone => new HeroFriendship { HeroClass = (uint)gone }) is { } changes)
            Player.Push(MessageId.ReqHeroFriendship, new HeroFriendshipAck { HeroFri = { changes } });
    }
}
