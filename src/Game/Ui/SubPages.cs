namespace Hufu.Game.Ui;

/// <summary>
/// Opens pages inside another page, at most one at a time. The old page is closed before the new one opens. If there are several requests in the
/// meantime, the last one wins.
/// </summary>
public sealed class SubPages
{
    private Action? wish;
    private bool isChanging;

    public string? Current { get; private set; }

    /// <summary>The page that will be open when all requests are done.</summary>
    public string? Wanted { get; private set; }

    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>Closes the current page and opens another one. If no page has the given name, only the current page is closed.</summary>
    public void Switch(string page, object? data = null, ActionResult? shown = null) => Wish(page, () =>
    {
        if (page.Length > 0 && Door.Exists(page))
            Show(page, data, shown);
    });

    public void Close(Action then) => Wish(null, then);

    private void Wish(string? page, Action then)
    {
        Wanted = page;
        wish = then;
        GoOn();
    }

    private void Show(string page, object? data, ActionResult? shown)
    {
        Current = page;
        isChanging = true;
        Pages.showPage(page, data, result =>
        {
            isChanging = false;
            shown?.Invoke(result);
            GoOn();
        });
    }

    private void GoOn()
    {
        if (isChanging || wish is not { } next)
            return;
        if (Current is not { } page)
        {
            wish = null;
            next();
            return;
        }

        isChanging = true;
        Pages.hidePage(page, _ =>
        {
            Current = null;
            isChanging = false;
            GoOn();
        });
    }
}
