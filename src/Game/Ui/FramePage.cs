using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A page that serves as a frame for one other page at a time. Leaving the frame closes the inner page first.</summary>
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

    /// <summary>Closes the inner page as well when the frame is hidden by its name.</summary>
    protected override void _submit_() => pages.Switch("");

    protected override void Leave() => pages.Close(base.Leave);
}
