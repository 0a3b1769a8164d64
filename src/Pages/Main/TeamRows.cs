/*
 * Keeps one row per team, where the index in Items is the team number; events that name a team
 * redraw its row, and the others redraw the whole list.
 */
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>The list of the player's troops. Locked rows show the condition for unlocking them.</summary>
public sealed class TeamRows : PagePart
{
    public MainTeamTemplete[] Items;

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnTeamInfoChanged, RefreshTeam);
        on.Hear(Player.OnTeamRunPathChanged, RefreshTeam);
        on.Hear(Player.OnTeamSettingChanged, (team, _, _) => RefreshTeam(team));
        // These changes name no single team, so each row is set up again.
        on.Hear([Player.OnResourceMonsterChange, Player.OnResourceDetailChanged, Player.OnFieldInfosChanged, Player.OnPlayerLevelChanged, Player.OnRankChanged], Refresh);
        on.Hear(Const.UIEvents.MILITARY_STATUS_AGENT_CHANGE, Refresh);
        on.Hear(Const.UIEvents.ON_UPDATE_MAINUI_RESOURCEMONSTERBATTLE, Refresh);
    }

    protected override void Refresh()
    {
        for (var team = 0; team < Items.Length; team++)
            Items[team].InitData(team);
    }

    /// <summary>
    /// Team numbers without a row are ignored, since events may name a team beyond the list.
    /// </summary>
    private void RefreshTeam(int team)
    {
        if (team >= 0 && team < Items.Length)
            Items[team].InitData(team);
    }
}
