using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>Carries what rulers say to those who may hear it.</summary>
internal static class ChatAnswers
{
    private const int MaxLength = 300;
    private const int Remembered = 30;

    private enum Channel : uint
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
        Refusal.Unless(request.Msg.Length is > 0 and <= MaxLength && !Naming.IsBad(player.Realm, request.Msg), ErrorCode.BanChat);
        var line = new ChatAck
        {
            ChatType = request.ChatType,
            FromInfo = SocialAnswers.Introduce(player),
            Msg = request.Msg,
            MsgType = request.MsgType,
            Length = request.Length,
            SendTime = player.Realm.Now,
            ToId = request.ToUserId,
        };
        foreach (var listener in Listeners(player, request))
            listener.Push(MessageId.ReqChat, line);
        Remember(player, line);
        return line;
    }

    [Answers(MessageId.SCRecentChatInfoNtf)]
    public static SCRecentChatInfoNtf Recent(Player player)
    {
        var lines = player.Realm.Get<ChatHistory>().Lines;
        return new SCRecentChatInfoNtf
        {
            WorldChatInfo = { lines.Where(line => line.ChatType == (uint)Channel.World).Select(Show) },
            ForceChatInfo = { lines.Where(line => line.ChatType == (uint)Channel.Force && line.FromInfo.Force == player.Record.Force).Select(Show) },
        };
    }

    [Answers(MessageId.CSReadOfflineMsg)]
    public static void ReadMissedLines(Player player)
    {
        // Nobody can write to a ruler who is away, so there is nothing he has missed.
    }

    private static IEnumerable<Player> Listeners(Player player, ReqChat request)
    {
        var others = player.Realm.Rulers.Present.Where(other => other != player && !other.Get<Acquaintances>().BlackList.Contains(player.Id));
        switch ((Channel)request.ChatType)
        {
            case Channel.Private:
                var listener = player.Realm.Rulers.Find(request.ToUserId) ?? throw new Refusal(ErrorCode.UserIsNotExist);
                Refusal.Unless(listener.Connection != null, ErrorCode.ToUserIsOffline);
                return others.Where(other => other == listener);
            case Channel.World:
                return others;
            case Channel.Force:
                return others.Where(other => other.Record.Force == player.Record.Force);
            case Channel.Guild:
                Refusal.Unless(player.Record.GuildId != 0, ErrorCode.NotInGuild);
                return others.Where(other => other.Record.GuildId == player.Record.GuildId);
            default:
                throw new Refusal(ErrorCode.InvalidChatRoom);
        }
    }

    private static void Remember(Player player, ChatAck line)
    {
        if (line.ChatType is not ((uint)Channel.World or (uint)Channel.Force))
            return;
        var lines = player.Realm.Get<ChatHistory>().Lines;
        lines.Add(line);
        if (lines.Count > Remembered)
            lines.RemoveAt(0);
    }

    private static ChatInfo Show(ChatAck line) =>
        new() { FromInfo = line.FromInfo, Msg = line.Msg, MsgType = line.MsgType, Length = line.Length, SendTime = line.SendTime };
}
