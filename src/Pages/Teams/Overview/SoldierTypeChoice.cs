using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>One soldier type that a team can use.</summary>
public sealed class SoldierTypeChoice : Component
{
    public Sprite Icon;
    public Label TypeName;
    public Label TypeDesc;
    public Node Select;

    /// <summary>Shown on top of this soldier type if no hero of the team can lead such soldiers.</summary>
    public Node Mask;

    public void Show(SoldierType type, LocalTeamInfo? team)
    {
        Icon.SpriteName = TeamLook.TypeIcon(type);
        TypeName.Text = Util._T($"LOC_UI_TEAMS_TYPE_NAME_{(int)type}");
        TypeDesc.Text = Util._T($"LOC_UI_TEAMS_TYPE_DESC_{(int)type}");
        Select.Active = team?.TeamSoldierType == type;
        Mask.Active = team == null || !Array.Exists(team.Team, hero => hero?.BaseHeroData.SoldierType == type);
    }
}
