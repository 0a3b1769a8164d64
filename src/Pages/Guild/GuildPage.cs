using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>
/// Base class for the pages about the player's guild. They show the guild's data from <c>PlayerData</c>. A page that changes the guild requests the
/// new data before it closes, so that the pages below it are up to date.
/// </summary>
public abstract class GuildPage : PopupPage
{
    protected static LegionGuildData Guild => Player.LGData;

    protected static int OwnPost => (int)Guild.MGuildMemberInfo.guildTitle;

    protected static bool IsLeader => OwnPost == GuildPosts.Leader;

    /// <inheritdoc cref="OwnGuild.Read"/>
    protected void ReadGuild(Action<SCQuerySelfGuildInfoAck>? then = null, string missing = "LOC_GUILD_DONATE_GUILDINOFERROR", Action? failed = null) =>
        OwnGuild.Read(this, then, missing, failed);

    /// <summary>
    /// Requests the guild's data and then closes the page, so that the pages below it show the changes. The page also closes if the request fails.
    /// </summary>
    protected void LeaveAfterReading() => ReadGuild(_ => Close(), failed: Close);

    /// <summary>Updates the page after a lost connection was restored.</summary>
    protected virtual void ShowAnew() => _prepare_();

    /// <summary>Requests the guild's data again after a lost connection, because reconnecting creates a new <c>PlayerData</c> without it.</summary>
    protected override void _restore(ActionResult ended)
    {
        ReadGuild(_ => ShowAnew());
        ended(ActionResultType.SUCCESS);
    }

    private void Close() => MenuManager.Instance.hidePage(PageName);
}
