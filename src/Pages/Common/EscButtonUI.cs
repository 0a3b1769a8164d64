using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>
/// When the player presses the back key, asks whether they want to quit the game. This page lies below all other pages, so that each of them can
/// handle the key first.
/// </summary>
public sealed class EscButtonUI : MenuPanel
{
    public override bool tryBack()
    {
        if (MenuManager.Instance.WaysBack.Count > 0)
            return false;
        MenuHelper.OfferToQuit();
        return true;
    }
}
