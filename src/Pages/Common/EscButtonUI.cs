using Hufu.Engine;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Lies below all other pages and takes the back key that none of them wanted: does the player want to leave the game?</summary>
public sealed class EscButtonUI : MenuPanel
{
    public override bool tryBack()
    {
        PlatformSDK.Instance.Quit(Leave);
        return true;
    }

    private static void Leave(bool isSure)
    {
        if (!isSure)
            return;
        PlatformSDK.Instance.OnEvent("exitServer");
        GameWindow.Close();
    }
}
