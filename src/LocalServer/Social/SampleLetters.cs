/*
 * Prepares friendships and mail for a sample player through two handlers that both take a
 * SampleRuler. One enters the player and some computer players in each other's friend lists. The
 * other puts a welcome and three letters with different ages into the mailbox, so that the pages
 * have something to show.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using Hufu.LocalServer.Shop;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>Gives friends and letters to the sample player, who is used in tests and screenshots.</summary>
internal static class SampleLetters
{
    /// <summary>
    /// An upper limit: if fewer computer players match, the sample player gets fewer friends.
    /// </summary>
    private const int FriendCount = 4;

    [Hears]
    private static void MakeFriends(Player player, SampleRuler sample)
    {
        foreach (var other in player.Realm.Rulers.Computers.Where(other => other.Record.Force == SampleRuler.Force).Take(FriendCount))
        {
            // A friendship is stored as an id in both players' sets. With only one of these two
            // lines, the friend would be missing from the other player's list.
            player.Get<Acquaintances>().Friends.Add(other.Id);
            other.Get<Acquaintances>().Friends.Add(player.Id);
        }
    }

    [Hears]
    private static void WriteLetters(Player player, SampleRuler sample)
    {
        var realm = player.Realm;
        player.Get<MailBox>().Welcome();
        player.Get<MailBox>().Receive(
            MailType.WorldWarMail,
            realm.Say("The General Staff", "都督府"),
            realm.Say("The siege of Jiangling", "江陵国战"),
            realm.Say("Our banners stand before Jiangling. Bring your soldiers before the gates are shut.", "我军已兵临江陵城下，请您速率部众前来助战。"),
            age: TimeSpan.FromHours(9));
        // The result of Reckon fills the parameter before the age, so the age can follow by
        // position. The two other letters leave that parameter out and must name the age.
        player.Get<MailBox>().Receive(
            MailType.BattleResourcesSoldierMail,
            realm.Say("A Scout", "斥候"),
            realm.Say("The granary guards are beaten", "击退粮仓守军"),
            realm.Say("Troop 2 has beaten the guards and brings home what they kept.", "部队2击退守军，满载而归。"),
            Treasury.Reckon(player, 504),
            TimeSpan.FromDays(1));
        player.Get<MailBox>().Receive(
            MailType.SystemMail,
            realm.Say("The Strategist", "军师"),
            realm.Say("On the art of winning", "论用兵之道"),
            realm.Say("Know when to fight and when not to fight, and you will win.", "知可以战与不可以战者胜。"),
            age: TimeSpan.FromDays(2),
            isRead: true);
    }
}
