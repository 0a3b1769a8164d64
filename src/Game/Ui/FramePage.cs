using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A page that is the frame of one other page at a time. Leaving it closes that one first.</summary>
public abstract class FramePage : PopupPage
{
    public CurrencyUpdate MoneyUpdate;
    public Button CloseBtn;

    private readonly SubPages pages = new();

    /// <summary>Null while the frame is empty.</summary>
    public string? CurrentSubPanel => pages.Current;

    public void SwitchSubPanel(string page, object? data, ActionResult? ended = null)
    {
        if (page != pages.Wanted)
            pages.Switch(page, data, ended);
    }

    /// <summary>Whoever hides the frame by its name takes its page along.</summary>
    protected override void _submit_() => pages.Switch("");

    protected override void Leave() => pages.Close(base.Leave);
}
