using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;

namespace Hufu.Pages.Teams;

/// <summary>
/// Shows who holds a resource point, and how many teams and soldiers defend the point. Pages written in Lua can include this component as the layout
/// part "point-holder".
/// </summary>
public sealed class ForceResourceNormalInfo : Component
{
    public Node Defender;
    public Label UserName;
    public Label UserSoldiers;
    public Label TotalTeams;
    public Label TotalSoldiers;

    public void Init(ulong resourceId)
    {
        Events.Of(Defender).Click.Set(() => ForceResourceTroopListUI.Open(this, resourceId, isDefender: true));
        if (WorldData.Instance.GetResourceByUid(resourceId)?.DetailInfo?.DefencerInfo is not { Info: { } troop } side)
            return;
        UserName.Text = Util.GetNickName(troop.IsCluster ? troop.Cluster.CreaterName : troop.Team.UserName);
        var soldiers = troop.IsCluster
            ? troop.Cluster.CurrentSoldiers
            : TroopRow.Sum(troop.Team.HeroId.Zip(troop.Team.CurrentSoldiers, static (hero, his) => hero == 0 ? 0 : his));
        UserSoldiers.Text = $"{soldiers}";
        TotalTeams.Text = $"{side.TroopNumber}";
        TotalSoldiers.Text = $"{side.TroopSoldier}";
    }
}
