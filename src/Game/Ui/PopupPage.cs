using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A page that the player can leave at any time: by one of its buttons, by a tap beside it or by the back key.</summary>
public abstract class PopupPage : MenuPanel
{
    private readonly List<Node> ways = [];

    /// <summary>The button that the player sees for it; a tap on the ground beside a page is none.</summary>
    public Node? WayOut => ways.Find(static way => way is { IsDestroyed: false, ActiveInTree: true } && way.Get<HitArea>() is { IsWholeScreen: false });

    /// <summary>No page below it can be touched.</summary>
    public bool CoversAll => Node.AllBelow<HitArea>().Exists(static area => area.IsRunning && area.IsWholeScreen);

    /// <summary>The ground around a card hides nothing, so whoever taps there means it.</summary>
    public override bool GoesByTapOn(Node thing) => ways.Contains(thing) && thing.Get<Button>() == null && thing.Get<CardGround>() == null;

    public override bool tryBack()
    {
        Leave();
        return true;
    }

    /// <summary>The player wants to leave.</summary>
    protected virtual void Leave() => MenuManager.Instance.hidePage(PageName);

    /// <summary>A tap on any of these leaves the page.</summary>
    protected void LeaveBy(params ReadOnlySpan<Node> ways)
    {
        foreach (var way in ways)
        {
            Events.Of(way).Click.Set(Leave);
            this.ways.Add(way);
        }
    }
}
