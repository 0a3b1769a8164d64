using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// Marks a button as the way to a page. Where the content has no such page the button is never shown, whoever switches it on, and
/// the grid or stack that it stands in closes up.
/// </summary>
public sealed class Door : Component
{
    public string Page = "";

    /// <summary>A tap on the button opens the page.</summary>
    public static void Lead(Component button, string page, object? data = null) => Lead(button.Node, page, data);

    public static void Lead(Node button, string page, object? data = null) => To(button, page, () => MenuManager.Instance.showPage(page, data));

    /// <summary>A tap on the button does something that ends on the page.</summary>
    public static void To(Component button, string page, Action go) => To(button.Node, page, go);

    public static void To(Node button, string page, Action go)
    {
        Events.Of(button).Click.Set(go);
        var door = button.GetOrAdd<Door>();
        door.Page = page;
        door.CloseIfBlind();
    }

    /// <summary>For what is worth seeing by itself: it stays, and leads to the page only where there is one.</summary>
    public static void Offer(Component display, string page)
    {
        if (Exists(page))
            Lead(display, page);
    }

    public static bool Exists(string page) => MenuManager.Instance.hasPage(page, includeDynamic: true);

    /// <summary>Opens a page, if the game has it.</summary>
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
