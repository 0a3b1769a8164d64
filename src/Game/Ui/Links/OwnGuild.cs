using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>Requests the data of the player's guild. The reply contains no guild if the player is no longer in one.</summary>
public static class OwnGuild
{
    public static CSQuerySelfGuildInfoReq Question => new() { First = !Player.ReqGuildInfo };

    public static void Ask(Component asker, Action<SCQuerySelfGuildInfoAck> use, Action<ErrorCode>? refused = null) =>
        asker.Ask(MessageId.CSQuerySelfGuildInfoReq, Question, use, refused);

    /// <summary>Requests the guild's data and stores it in <see cref="PlayerData"/>.</summary>
    /// <param name="then">Called when the data has been stored.</param>
    /// <param name="missing">Key of the message to show if the player is no longer in a guild.</param>
    /// <param name="failed">Called instead of <paramref name="then"/> if there is no guild or the request fails. The player has been told the
    /// reason.</param>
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

    /// <summary>
    /// Requests the guild's data and stores it in <see cref="PlayerData"/>. Pages should use the overload with the parameter <c>asker</c> instead.
    /// That overload ignores the reply if the page has closed.
    /// </summary>
    /// <param name="missing">Called if the player is no longer in a guild.</param>
    public static void Read(Action<SCQuerySelfGuildInfoAck> then, Action missing) =>
        Util.AskWhileWaiting(MessageId.CSQuerySelfGuildInfoReq, Question, answer =>
        {
            if (answer.GetData<SCQuerySelfGuildInfoAck>() is { GuildInfo: not null } reply)
                Player.LGData.UpdateMyLegionInfo(reply, () => then(reply));
            else
                missing();
        });
}
