using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>
/// Asks the player whether to quit when they press the back key. Lies below all other pages, so that each of them can handle the key first.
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
