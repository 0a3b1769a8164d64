namespace Hufu.Game.Ui;

/// <summary>The one page that a frame shows within itself. It comes and goes without a transition, so that it can change at any moment.</summary>
public sealed class InnerPage
{
    private object? latest;

    /// <summary>The page that is up or on its way; empty for none.</summary>
    public string Name { get; private set; } = "";

    /// <summary>Shows a page in the place of the present one, which may be the same.</summary>
    public void Show(string page, object? data)
    {
        // One that is still loading can't be asked for a second time; it comes with the newest data.
        latest = data;
        if (page == Name && MenuManager.Instance.getPageState(page) == MenuPanel.Status.NONE)
            return;
        Close();
        Name = page;
        MenuManager.Instance.showPage(page, data, result =>
        {
            if (result == ActionResultType.SUCCESS && latest != data)
                Show(page, latest);
        }, isTransition: false);
    }

    public void Close()
    {
        if (Name.Length > 0)
            MenuManager.Existing?.hidePage(Name, isTransition: false);
        Name = "";
    }
}
