using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>
/// Asks the player whether to quit if nothing else has handled the back key. It lies below all other pages, so that they can handle the key first.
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
