using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>
/// Lies below all other pages. Asks whether to quit when the back key was handled neither by a page nor by anything in <see cref="MenuManager.WaysBack"/>.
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
