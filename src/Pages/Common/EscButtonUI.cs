using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Asks whether the player wants to quit the game if nothing else reacts to the back key.</summary>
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
