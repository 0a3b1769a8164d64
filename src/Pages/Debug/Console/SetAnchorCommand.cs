using Hufu.Engine;
using Hufu.Game.Net;

namespace Hufu.Pages.Debug;

/// <summary>Lets the player himself speak in the voice room of his country.</summary>
[DebugCommand("setanchor")]
public sealed class SetAnchorCommand(string[] paramArray) : DebugCommand(paramArray)
{
    public override void Do()
    {
        NetHelper.reqAppointNationAnchor(0, (uint)Player.PlayerId);
        Log.Info("设置自己为主播");
    }
}
