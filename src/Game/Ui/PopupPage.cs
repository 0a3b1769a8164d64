using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A page that the player can leave at any time: with one of its buttons, with a tap beside it or with the back key.</summary>
public abstract class PopupPage : MenuPanel
{
    private readonly List<Node> ways = [];

    /// <summary>The visible button that leaves the page. The area around a page, which can also be tapped, doesn't count.</summary>
    public Node? WayOut => ways.Find(static way => way is { IsDestroyed: false, ActiveInTree: true } && way.Get<HitArea>() is { IsWholeScreen: false });

    /// <summary>Whether the page blocks touches on all pages below it.</summary>
    public bool CoversAll => Node.AllBelow<HitArea>().Exists(static area => area.IsRunning && area.IsWholeScreen);

    /// <summary>Excludes the area around a card. It covers nothing, so a tap there is intentional even right after the card has opened.</summary>
    public override bool GoesByTapOn(Node thing) => ways.Contains(thing) && thing.Get<Button>() == null && thing.Get<CardGround>() == null;

    public override bool tryBack()
    {
        Leave();
        return true;
    }

    /// <summary>Called when the player wants to leave the page.</summary>
    protected virtual void Leave() => MenuManager.Instance.hidePage(PageName);

    /// <summary>Makes each of these nodes leave the page when it is tapped.</summary>
    protected void LeaveBy(params ReadOnlySpan<Node> ways)
    {
        foreach (var way in ways)
        {
            Events.Of(way).Click.Set(Leave);
            this.ways.Add(way);
        }
    }
}
