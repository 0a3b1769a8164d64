using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>
/// Lies below all other pages and takes the back key that none of them wanted: does the player want to leave the game? Nobody is asked
/// while something that he has asked for is on its way.
/// </summary>
public sealed class EscButtonUI : MenuPanel
{
    public override bool tryBack()
    {
        if (!MenuManager.Instance.isPageShowed(Const.Menu.PAGE_WAITING))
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
