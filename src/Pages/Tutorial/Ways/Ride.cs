using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>The rides of the guide: the player has come to see what lies at their end, so his horse is faster than ever after.</summary>
internal static class Ride
{
    private const float Haste = 450;

    /// <summary>There is nothing new on the road home.</summary>
    private const float HasteHome = 900;

    /// <summary>Until he has arrived.</summary>
    public static IEnumerator<Wait> Until(Wait arrival, bool isHome = false)
    {
        WorldManager.Player?.SetAgentSpeed(isHome ? HasteHome : Haste);
        try
        {
            yield return arrival;
        }
        finally
        {
            WorldManager.Player?.SetAgentSpeed(Const.WorldPlayerSpeed);
        }
    }
}
