using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Lies below all other pages and takes the back key that none of them wanted, nor a screen that is no page.</summary>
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
