using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// Marks a button that opens a page. If the content has no such page, the button is never shown, even if other code activates it, and its grid or
/// stack closes the gap.
/// </summary>
public sealed class Door : Component
{
    public string Page = "";

    /// <summary>Makes a tap on the button open a page.</summary>
    public static void Lead(Component button, string page, object? data = null) => Lead(button.Node, page, data);

    public static void Lead(Node button, string page, object? data = null) => To(button, page, () => MenuManager.Instance.showPage(page, data));

    /// <summary>Makes a tap on the button run an action that leads to a page.</summary>
    public static void To(Component button, string page, Action go) => To(button.Node, page, go);

    public static void To(Node button, string page, Action go)
    {
        Events.Of(button).Click.Set(go);
        var door = button.GetOrAdd<Door>();
        door.Page = page;
        door.CloseIfBlind();
    }

    /// <summary>Makes a tap on a display open a page, if the page exists. Unlike a button, the display stays visible in any case.</summary>
    public static void Offer(Component display, string page)
    {
        if (Exists(page))
            Lead(display, page);
    }

    public static bool Exists(string page) => MenuManager.Instance.hasPage(page, includeDynamic: true);

    /// <summary>Opens a page if it exists.</summary>
    public static void Open(string page, object? data = null)
    {
        if (Exists(page))
            MenuManager.Instance.showPage(page, data);
    }

    protected override void OnEnable() => CloseIfBlind();

    private void CloseIfBlind()
    {
        if (Page.Length == 0 || Exists(Page))
            return;
        Node.Active = false;
        Node.Parent?.Get<Grid>()?.Reposition();
        Node.Parent?.Get<Stack>()?.Reposition();
    }
}
