using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A page that is the frame of one other page at a time. Leaving it closes that one first.</summary>
public abstract class FramePage : PopupPage
{
    public CurrencyUpdate MoneyUpdate;
    public Button CloseBtn;

    /// <summary>Null while the frame is empty.</summary>
    public string? CurrentSubPanel { get; private set; }

    public void SwitchSubPanel(string page, object? data, ActionResult? ended = null)
    {
        if (page == CurrentSubPanel)
            return;
        CloseSubPanel(() => MenuManager.Instance.showPage(CurrentSubPanel = page, data, ended));
    }

    protected override void _prepare_() => CurrentSubPanel = null;

    /// <summary>Whoever hides the frame by its name takes its page along.</summary>
    protected override void _submit_()
    {
        if (CurrentSubPanel != null)
            MenuManager.Instance.hidePage(CurrentSubPanel);
    }

    protected override void Leave() => CloseSubPanel(base.Leave);

    private void CloseSubPanel(Action then)
    {
        if (CurrentSubPanel == null)
        {
            then();
            return;
        }

        MenuManager.Instance.hidePage(CurrentSubPanel, _ =>
        {
            CurrentSubPanel = null;
            then();
        });
    }
}
