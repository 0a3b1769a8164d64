using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A page that the player can close at any time: with a button, with a tap beside the page, or with the back key.</summary>
public abstract class PopupPage : MenuPanel
{
    private readonly List<Node> ways = [];

    /// <summary>
    /// The visible button that closes the page; null if there is none. A tap beside the page may also close it, but this area isn't a button.
    /// </summary>
    public Node? WayOut => ways.Find(static way => way is { IsDestroyed: false, ActiveInTree: true } && way.Get<HitArea>() is { IsWholeScreen: false });

    /// <summary>Whether the page blocks touches on everything below it.</summary>
    public bool CoversAll => Node.AllBelow<HitArea>().Exists(static area => area.IsRunning && area.IsWholeScreen);

    /// <summary>
    /// Returns whether a tap on a node closes the page although the node isn't a button. Just after the page has opened, such taps are ignored,
    /// because they were meant for what was there before. Returns false for a <see cref="CardGround"/>, although a tap on it closes the page: the tap
    /// may be meant for a button behind it, so it must never be ignored.
    /// </summary>
    public override bool GoesByTapOn(Node thing) => ways.Contains(thing) && thing.Get<Button>() == null && thing.Get<CardGround>() == null;

    public override bool tryBack()
    {
        Leave();
        return true;
    }

    /// <summary>Called when the player wants to close the page.</summary>
    protected virtual void Leave() => MenuManager.Instance.hidePage(PageName);

    /// <summary>Lets the player close the page with a tap on any of these nodes.</summary>
    protected void LeaveBy(params ReadOnlySpan<Node> ways)
    {
        foreach (var way in ways)
        {
            Events.Of(way).Click.Set(Leave);
            this.ways.Add(way);
        }
    }
}
