using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>How close a ruler is to each hero of the age.</summary>
internal sealed class Friendships : RulerPart, IPushed<Friendships>
{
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
    }

    public void Push(Friendships before)
    {
        if (All.ChangesSince(before.All, gone => new HeroFriendship { HeroClass = (uint)gone }) is { } changes)
            Player.Push(MessageId.ReqHeroFriendship, new HeroFriendshipAck { HeroFri = { changes } });
    }
}
