namespace Hufu.Game.Ui;

/// <summary>The pages within another one, of which one at most is up. One goes before the next comes; of the wishes that come meanwhile the last holds.</summary>
public sealed class SubPages
{
    private Action? wish;
    private bool isChanging;

    public string? Current { get; private set; }

    /// <summary>The one that stands when all wishes have come true.</summary>
    public string? Wanted { get; private set; }

    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>A name that no page has only closes the present one.</summary>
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
