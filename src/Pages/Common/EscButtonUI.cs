using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>An invisible page that handles the back key if no other page or screen does. Asks whether the player wants to quit the game.</summary>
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
