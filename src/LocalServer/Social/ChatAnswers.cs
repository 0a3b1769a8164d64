/*
 * Turns each chat request into one ChatAck, which goes to the listeners and also back to the
 * sender as the reply. Say serves the ordinary channels, for people and for the computer players
 * of Chatter, while SayInWar serves a siege over the battle connections. Both build the line with
 * Write and skip listeners who have blocked the speaker. World and country lines also go into the
 * realm's ChatHistory, and private lines for offline people into their MissedLines; Recent reads
 * both stores.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Sieges;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>Answers requests to send chat messages, and delivers them.</summary>
internal static class ChatAnswers
{
    private const int MaxLength = 300;
    private const int Remembered = 30;

    /// <summary>
    /// The numbers travel in ChatType, from Private = 0 to Guild = 4, so the order must stay.
    /// Herald uses 5 for system messages.
    /// </summary>
    public enum Channel : uint
    {
        Private,
        World,
        Force,
        War,
        Guild,
    }

    [Answers(MessageId.ReqChat)]
    public static ChatAck Say(Player player, ReqChat request)
    {
        var line = Write(player, request);
        if ((Channel)request.ChatType == Channel.Private)
        {
            Deliver(player, player.Realm.Rulers.Find(request.ToUserId) ?? throw new Refusal(ErrorCode.UserIsNotExist), line);
            return line;
        }

        foreach (var listener in player.Realm.Rulers.Present)
        {
            // The speaker is left out because the returned line already reaches them as the reply.
            if (listener != player && IsIn(listener, player, (Channel)request.ChatType) && WantsToHear(listener, player))
                listener.Push(MessageId.ReqChat, line);
        }
        Remember(player, line);
        return line;
    }

    [Answers(MessageId.SCRecentChatInfoNtf)]
    public static SCRecentChatInfoNtf Recent(Player player)
    {
        var lines = player.Realm.Get<ChatHistory>().Lines;
        // Take empties the store of missed messages, so a second request returns no private lines
        // unless new ones have arrived. Country lines are filtered here because the history mixes
        // those of all countries.
        return new SCRecentChatInfoNtf
        {
            PrivateChatInfo = { player.Get<MissedLines>().Take().Select(Show) },
            WorldChatInfo = { lines.Where(line => line.ChatType == (uint)Channel.World).Select(Show) },
            ForceChatInfo = { lines.Where(line => line.ChatType == (uint)Channel.Force && line.FromInfo.Force == player.Record.Force).Select(Show) },
        };
    }

    [Answers(MessageId.CSReadOfflineMsg)]
    public static void ReadMissedLines(Player player)
    {
        // Nothing to do: the server already deletes missed messages when it sends them to the player.
    }

    /// <summary>Sends a message in a siege. Only players on the same side receive it.</summary>
    [Answers(MessageId.ReqChat)]
    public static ChatAck SayInWar(BattleConnection client, ReqChat request)
    {
        var player = client.Player;
        var siege = client.Siege(client.War);
        Refusal.Unless((Channel)request.ChatType == Channel.War, ErrorCode.InvalidChatRoom);
        var line = Write(player, request);
        foreach (var other in player.Realm.Rulers.Present)
        {
            // Players without a battle connection have no BattleLink and are passed over.
            if (other != player && other.BattleLink?.War == client.War && siege.SideOf(other) == siege.SideOf(player) && WantsToHear(other, player))
                other.BattleLink.Push(MessageId.ReqChat, line);
        }
        return line;
    }

    private static ChatAck Write(Player player, ReqChat request)
    {
        // Accepts 1 to 300 characters; an empty text is refused with the same error as a forbidden
        // one.
        Refusal.Unless(request.Msg.Length is > 0 and <= MaxLength && !Naming.IsBad(player.Realm, request.Msg), ErrorCode.BanChat);
        return new ChatAck
        {
            ChatType = request.ChatType,
            FromInfo = SocialAnswers.Introduce(player),
            Msg = request.Msg,
            MsgType = request.MsgType,
            Length = request.Length,
            SendTime = player.Realm.Now,
            ToId = request.ToUserId,
        };
    }

    private static bool WantsToHear(Player listener, Player speaker) => !listener.Get<Acquaintances>().BlackList.Contains(speaker.Id);

    /// <summary>
    /// The check for guild 0 must come before the comparison of guilds. Otherwise, a speaker
    /// without a guild would match every listener without one, as 0 equals 0.
    /// </summary>
    private static bool IsIn(Player listener, Player speaker, Channel channel) => channel switch
    {
        Channel.World => true,
        Channel.Force => listener.Record.Force == speaker.Record.Force,
        Channel.Guild when speaker.Record.GuildId == 0 => throw new Refusal(ErrorCode.NotInGuild),
        Channel.Guild => listener.Record.GuildId == speaker.Record.GuildId,
        _ => throw new Refusal(ErrorCode.InvalidChatRoom),
    };

    /// <summary>
    /// Delivers a private message. If the receiver is offline, they get the message when they return. Computer players only answer messages from
    /// friends.
    /// </summary>
    private static void Deliver(Player player, Player listener, ChatAck line)
    {
        // The sender isn't told about the block: Say still returns the line as usual.
        if (!WantsToHear(listener, player))
            return;
        // A befriended computer player only notes the message here; Correspondence answers it some
        // seconds later.
        if (listener.IsComputer && listener.Get<Acquaintances>().Friends.Contains(player.Id))
            listener.Get<Correspondence>().Answer(player, line.Msg);
        else if (!listener.IsComputer && !listener.IsPresent)
            listener.Get<MissedLines>().Add(line);
        else
            listener.Push(MessageId.ReqChat, line);
    }

    private static void Remember(Player player, ChatAck line)
    {
        if (line.ChatType is not ((uint)Channel.World or (uint)Channel.Force))
            return;
        var lines = player.Realm.Get<ChatHistory>().Lines;
        lines.Add(line);
        // World and country lines share these 30 places, so the 31st line pushes out the oldest,
        // whichever channel it came from.
        if (lines.Count > Remembered)
            lines.RemoveAt(0);
    }

    private static ChatInfo Show(ChatAck line) =>
        new() { FromInfo = line.FromInfo, Msg = line.Msg, MsgType = line.MsgType, Length = line.Length, SendTime = line.SendTime };
}
