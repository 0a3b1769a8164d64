using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>A player's friendship with each hero.</summary>
internal sealed class Friendships : RulerPart, IPushed<Friendships>
{
    /// <summary>For each hero, the friendship level up to which the player has received the awards.</summary>
    private readonly Dictionary<uint, uint> rewarded = [];

    public Ledger<HeroFriendship> All { get; } = new(friendship => friendship.HeroClass);

    public int Order => RecordOrder.Belongings;

    /// <summary>
    /// Adds friendship points for a hero. With enough points, the hero reaches the next level. At the last level, surplus points are lost.
    /// </summary>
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

    /// <summary>
    /// Returns the rules for giving presents to a hero and taking lessons from them. The rules depend on how friendly the hero is with the player.
    /// </summary>
    public HeroFriendshipLevelUpData Terms(uint heroClass) =>
        Realm.Tables.Get<HeroFriendshipLevelUpTable>().findByLevel((int)(All.Find(heroClass)?.FriendshipLv ?? 0)) ?? new HeroFriendshipLevelUpData();

    /// <summary>
    /// Returns the awards for all levels that the friendship has reached since the last visit. At the highest level, there is another award each time
    /// the points reach the maximum. The points then start again at 0.
    /// </summary>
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
