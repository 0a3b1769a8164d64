using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>Answers about guilds. Nobody has founded one here yet.</summary>
internal static class GuildAnswers
{
    [Answers(MessageId.CSQuerySelfGuildInfoReq)]
    public static SCQuerySelfGuildInfoAck Own(Player player) => new();

    [Answers(MessageId.CSQueryGuildListReq)]
    public static SCQueryGuildListAck List(Player player) => new();

    [Answers(MessageId.GuildTechUserBuffReq)]
    public static GuildTechUserBuffAck Technologies(Player player) => new();

    [Answers(MessageId.CSGetOccupyCityInfo)]
    public static SCGetOccupyCityInfo Cities(Player player) => new();
}
