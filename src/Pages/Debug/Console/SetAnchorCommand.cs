using Hufu.Engine;
using Hufu.Game.Net;

namespace Hufu.Pages.Debug;

/// <summary>Allows the player to speak in the voice room of their country.</summary>
[DebugCommand("setanchor")]
public sealed class SetAnchorCommand(string[] paramArray) : DebugCommand(paramArray)
{
    public override void Do()
    {
        NetHelper.reqAppointNationAnchor(0, (uint)Player.PlayerId);
        Log.Info("设置自己为主播");
    }
}
