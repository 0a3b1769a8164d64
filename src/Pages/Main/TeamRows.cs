using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Main;

/// <summary>The player's troops, one below the other. Of the places that are still locked only the next one is shown.</summary>
public sealed class TeamRows : MainPart
{
    public MainTeamTemplete[] Items;

    protected override void Listen(PlayerData player)
    {
        player.OnTeamInfoChanged += RefreshTeam;
        player.OnTeamRunPathChanged += RefreshTeam;
        player.OnTeamSettingChanged += RefreshTeam;
        player.OnResourceMonsterChange += RefreshAll;
        player.OnResourceDetailChanged += RefreshAll;
        player.OnFieldInfosChanged += Refresh;
        player.OnPlayerLevelChanged += Refresh;
        player.OnRankChanged += Refresh;
    }

    protected override void Ignore(PlayerData player)
    {
        player.OnTeamInfoChanged -= RefreshTeam;
        player.OnTeamRunPathChanged -= RefreshTeam;
        player.OnTeamSettingChanged -= RefreshTeam;
        player.OnResourceMonsterChange -= RefreshAll;
        player.OnResourceDetailChanged -= RefreshAll;
        player.OnFieldInfosChanged -= Refresh;
        player.OnPlayerLevelChanged -= Refresh;
        player.OnRankChanged -= Refresh;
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
