using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>The one question about the player's guild. Its answer tells of no guild when he has been sent away meanwhile.</summary>
public static class OwnGuild
{
    public static CSQuerySelfGuildInfoReq Question => new() { First = !Player.ReqGuildInfo };

    public static void Ask(Component asker, Action<SCQuerySelfGuildInfoAck> use, Action<ErrorCode>? refused = null) =>
        asker.Ask(MessageId.CSQuerySelfGuildInfoReq, Question, use, refused);

    /// <summary>Has the model told anew.</summary>
    /// <param name="then">Called when the model has it.</param>
    /// <param name="missing">What the player reads when he has no guild any more.</param>
    /// <param name="failed">Called instead, after the player was told why.</param>
    public static void Read(Component asker, Action<SCQuerySelfGuildInfoAck>? then = null, string missing = "LOC_GUILD_DONATE_GUILDINOFERROR", Action? failed = null) =>
        Ask(asker, reply =>
        {
            if (reply.GuildInfo != null)
            {
                Player.LGData.UpdateMyLegionInfo(reply, () => then?.Invoke(reply));
                return;
            }

            MenuHelper.ShowMessageBoxPage(Util._T(missing));
            failed?.Invoke();
        }, _ => failed?.Invoke());

    /// <summary>Has the model told anew for somebody who is no page.</summary>
    /// <param name="missing">Called when the player has no guild any more.</param>
    public static void Read(Action<SCQuerySelfGuildInfoAck> then, Action missing) =>
        Util.AskWhileWaiting(MessageId.CSQuerySelfGuildInfoReq, Question, answer =>
        {
            if (answer.GetData<SCQuerySelfGuildInfoAck>() is { GuildInfo: not null } reply)
                Player.LGData.UpdateMyLegionInfo(reply, () => then(reply));
            else
                missing();
        });
}
