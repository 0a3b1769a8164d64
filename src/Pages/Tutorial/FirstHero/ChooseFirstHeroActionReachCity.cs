using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player's figure rides to its new home. This ride is faster than all later ones.</summary>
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
