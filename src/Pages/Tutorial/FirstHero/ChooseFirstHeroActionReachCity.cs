using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>The player's figure rides to its new home, faster than ever after.</summary>
public sealed class ChooseFirstHeroActionReachCity : WayStep
{
    private const float Haste = 120;

    protected override IEnumerator<Wait> Guide()
    {
        if (Player.CurrentCityId == Player.CampCityId || WorldManager.Player is not { } figure)
            yield break;
        figure.SetAgentSpeed(Haste);
        figure.OnReachCityOpenPanel = () => figure.SetAgentSpeed(Const.WorldPlayerSpeed);
        yield return Wait.For(RideTo(Player.CampCityId, new MenuHelper.MoveInfoUIArgs(MenuHelper.MoveInfoType.FirstGoCity)));
        figure.OnReachCityOpenPanel = null;
    }
}
