using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>The player's figure rides to its new home.</summary>
public sealed class ChooseFirstHeroActionReachCity : WayStep
{
    protected override IEnumerator<Wait> Guide() =>
        RideTo(Player.CampCityId, new MenuHelper.MoveInfoUIArgs(MenuHelper.MoveInfoType.FirstGoCity));
}
