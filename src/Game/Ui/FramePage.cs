using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A page with a frame in which it shows other pages, one at a time.</summary>
public abstract class FramePage : PopupPage
{
    public CurrencyUpdate MoneyUpdate;
    public Button CloseBtn;

    private readonly SubPages pages = new();

    /// <summary>Name of the inner page; null while the frame is empty.</summary>
    public string? CurrentSubPanel => pages.Current;

    public void SwitchSubPanel(string page, object? data, ActionResult? ended = null)
    {
        if (page != pages.Wanted)
            pages.Switch(page, data, ended);
    }

    /// <summary>Closes the inner page together with this page.</summary>
    protected override void _submit_() => pages.Switch("");

    protected override void Leave() => pages.Close(base.Leave);
}
