using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>If no other page reacts to the back key, asks whether the player wants to quit the game.</summary>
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
