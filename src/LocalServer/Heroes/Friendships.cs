using Hufu.LocalServer.Account;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Keeps how close a ruler is to each hero of the age.</summary>
internal static class Friendships
{
    public static void Add(Player player, uint heroClass, uint points)
    {
        var friendship = player.Friendship.Find(heroClass) ?? player.Friendship.Add(new HeroFriendship { HeroClass = heroClass });
        friendship.FriendshipExp += points;
        var levels = player.Realm.Tables.Get<HeroFriendshipLevelUpTable>();
        while (HeroFriendshipLevelUpTableCustom.findByLevel(levels, (int)friendship.FriendshipLv + 1) is { Exp: > 0 } next && friendship.FriendshipExp >= next.Exp)
        {
            friendship.FriendshipExp -= (uint)next.Exp;
            friendship.FriendshipLv++;
        }
    }
}
