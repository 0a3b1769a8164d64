using Hufu.LocalServer.Account;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>
/// Whether a player is online, and when they last went offline. Computer players go online and offline at random. Friends are notified of every
/// change, and of changes to what they see of the player.
/// </summary>
internal sealed class Presence : RulerPart
{
    private const double ChanceToStay = 0.8;

    private bool isAround = true;

    public uint Went { get; private set; }

    public bool IsHere => Player.IsPresent || (isAround && Player.Peek<ComputerRuler>().TakesTurns);

    public static void TellFriends(Player player)
    {
        foreach (var friend in player.Realm.Rulers.Present.Where(other => other != player && other.Peek<Acquaintances>().Friends.Contains(player.Id)))
            friend.Push(MessageId.SCUpdateFriendInfo, new SCUpdateFriendInfo { Info = SocialAnswers.Introduce(player) });
    }

    [Hears]
    private static void Enter(Player player, Entered news) => TellFriends(player);

    [Hears]
    private static void Depart(Player player, Departed news)
    {
        player.Get<Presence>().Went = player.Realm.Now;
        TellFriends(player);
    }

    /// <summary>Lets a computer player go online or offline at random. Most of them are online at any time.</summary>
    [Hears]
    private static void ComeOrGo(Player player, ComputerTurn turn)
    {
        var presence = player.Get<Presence>();
        var stays = player.Realm.Chance.NextDouble() < ChanceToStay;
        if (stays == presence.isAround)
            return;
        presence.isAround = stays;
        if (!stays)
            presence.Went = player.Realm.Now;
        TellFriends(player);
    }
}
