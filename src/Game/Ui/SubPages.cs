namespace Hufu.Game.Ui;

/// <summary>
/// Shows other pages inside a page, one at a time. The current page closes before the next one opens. If several pages are requested in the meantime,
/// only the last one opens.
/// </summary>
public sealed class SubPages
{
    private Action? wish;
    private bool isChanging;

    public string? Current { get; private set; }

    /// <summary>Name of the page that was requested last. It may not be open yet.</summary>
    public string? Wanted { get; private set; }

    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>Closes the current page and opens another one. If there is no page with the given name, only closes the current one.</summary>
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
