using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>A page about the player's guild, which it reads from the model. Every page has the model told anew before others look at it.</summary>
public abstract class GuildPage : PopupPage
{
    protected static LegionGuildData Guild => Player.LGData;

    protected static int OwnPost => (int)Guild.MGuildMemberInfo.guildTitle;

    protected static bool IsLeader => OwnPost == GuildPosts.Leader;

    /// <inheritdoc cref="OwnGuild.Read"/>
    protected void ReadGuild(Action<SCQuerySelfGuildInfoAck>? then = null, string missing = "LOC_GUILD_DONATE_GUILDINOFERROR", Action? failed = null) =>
        OwnGuild.Read(this, then, missing, failed);

    /// <summary>Leaves after the guild was told anew, so that the pages below show what has changed. A player who was removed gets out too.</summary>
    protected void LeaveAfterReading() => ReadGuild(_ => Close(), failed: Close);

    /// <summary>Shows the model as it is now, after a broken link was mended.</summary>
    protected virtual void ShowAnew() => _prepare_();

    /// <summary>After a broken link the model is a new one and knows nothing of the guild yet.</summary>
    protected override void _restore(ActionResult ended)
    {
        ReadGuild(_ => ShowAnew());
        ended(ActionResultType.SUCCESS);
    }

    private void Close() => MenuManager.Instance.hidePage(PageName);
}
