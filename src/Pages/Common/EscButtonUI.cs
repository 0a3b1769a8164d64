using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Lies below all other pages and takes the back key that none of them wanted.</summary>
public sealed class EscButtonUI : MenuPanel
{
    public override bool tryBack()
    {
        MenuHelper.OfferToQuit();
        return true;
    }
}
