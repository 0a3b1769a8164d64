using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Hides a button if the game's content doesn't include the page that the button opens.</summary>
public sealed class Door : Component
{
    public string Page = "";

    /// <summary>Lets a button open a page.</summary>
    public static void Lead(Component button, string page, object? data = null) => Lead(button.Node, page, data);

    public static void Lead(Node button, string page, object? data = null) => To(button, page, () => MenuManager.Instance.showPage(page, data));

    /// <summary>Lets a button run an action that opens a page. If <paramref name="page"/> doesn't exist, the button is hidden.</summary>
    public static void To(Component button, string page, Action go) => To(button.Node, page, go);

    public static void To(Node button, string page, Action go)
    {
        Events.Of(button).Click.Set(go);
        var door = button.GetOrAdd<Door>();
        door.Page = page;
        door.CloseIfBlind();
    }

    /// <summary>
    /// Opens a page when the player taps a widget. If the game's content doesn't include the page, the widget stays visible, but a tap does nothing.
    /// </summary>
    public static void Offer(Component display, string page)
    {
        if (Exists(page))
            Lead(display, page);
    }

    public static bool Exists(string page) => MenuManager.Instance.hasPage(page, includeDynamic: true);

    /// <summary>Opens a page. Does nothing if the page doesn't exist.</summary>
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
