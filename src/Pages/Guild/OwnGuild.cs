using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>Has the model told anew about the player's guild.</summary>
internal static class OwnGuild
{
    /// <param name="then">Called when the model has it.</param>
    /// <param name="missing">What the player reads when he has no guild any more.</param>
    /// <param name="failed">Called instead, after the player was told why.</param>
    public static void Read(Component asker, Action<SCQuerySelfGuildInfoAck>? then = null, string missing = "LOC_GUILD_DONATE_GUILDINOFERROR", Action? failed = null) =>
        asker.Ask(MessageId.CSQuerySelfGuildInfoReq, new CSQuerySelfGuildInfoReq { First = !Player.ReqGuildInfo }, (SCQuerySelfGuildInfoAck reply) =>
        {
            if (reply.GuildInfo != null)
            {
                Player.LGData.UpdateMyLegionInfo(reply, () => then?.Invoke(reply));
                return;
            }

            MenuHelper.ShowMessageBoxPage(Util._T(missing));
            failed?.Invoke();
        }, _ => failed?.Invoke());
}
