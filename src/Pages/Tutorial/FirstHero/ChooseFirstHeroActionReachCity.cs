using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>The player's figure rides to its new home, faster than on any later ride.</summary>
public sealed class ChooseFirstHeroActionReachCity : WayStep
{
    private const float Haste = 120;

    protected override IEnumerator<Wait> Guide()
    {
        WorldManager.Player?.SetAgentSpeed(Haste);
        try
        {
            yield return Wait.For(RideTo(Player.CampCityId, new MenuHelper.MoveInfoUIArgs(MenuHelper.MoveInfoType.FirstGoCity)));
        }
        finally
        {
            WorldManager.Player?.SetAgentSpeed(Const.WorldPlayerSpeed);
        }
    }
}
