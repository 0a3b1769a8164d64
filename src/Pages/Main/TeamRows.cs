using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>The player's troops, one below the other. Of the places that are still locked only the next one is shown.</summary>
public sealed class TeamRows : PagePart
{
    public MainTeamTemplete[] Items;

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnTeamInfoChanged, RefreshTeam);
        on.Hear(Player.OnTeamRunPathChanged, RefreshTeam);
        on.Hear(Player.OnTeamSettingChanged, RefreshTeam);
        on.Hear(Player.OnResourceMonsterChange, RefreshAll);
        on.Hear(Player.OnResourceDetailChanged, RefreshAll);
        on.Hear(Player.OnFieldInfosChanged, Refresh);
        on.Hear(Player.OnPlayerLevelChanged, Refresh);
        on.Hear(Player.OnRankChanged, Refresh);
    }

    protected override void Refresh()
    {
        var open = Util.GetTeamUnlockNum();
        for (var team = 0; team < Items.Length; team++)
        {
            Items[team].Node.Active = team <= open;
            Items[team].InitData(team);
        }
    }

    private void RefreshAll(List<ulong> ids) => Refresh();

    private void RefreshTeam(int team)
    {
        if (team >= 0 && team < Items.Length)
            Items[team].InitData(team);
    }

    private void RefreshTeam(int team, int place, LocalHeroData? hero) => RefreshTeam(team);
}
