using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>How close a ruler is to each hero of the age.</summary>
internal sealed class Friendships : RulerPart, IPushed<Friendships>
{
    public Ledger<HeroFriendship> All { get; } = new(friendship => friendship.HeroClass);

    public int Order => RecordOrder.Belongings;

    public void Add(uint heroClass, uint points)
    {
        var friendship = All.Find(heroClass) ?? All.Add(new HeroFriendship { HeroClass = heroClass });
        friendship.FriendshipExp += points;
        var levels = Realm.Tables.Get<HeroFriendshipLevelUpTable>();
        while (HeroFriendshipLevelUpTableCustom.findByLevel(levels, (int)friendship.FriendshipLv + 1) is { Exp: > 0 } next && friendship.FriendshipExp >= next.Exp)
        {
            friendship.FriendshipExp -= (uint)next.Exp;
            friendship.FriendshipLv++;
        }
    }

    public void Push(Friendships before)
    {
        if (All.ChangesSince(before.All, gone => new HeroFriendship { HeroClass = (uint)gone }) is { } changes)
            Player.Push(MessageId.ReqHeroFriendship, new HeroFriendshipAck { HeroFri = { changes } });
    }
}
