using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A page that the player can close at any time: with a button, with a tap beside the page, or with the back key.</summary>
public abstract class PopupPage : MenuPanel
{
    private readonly List<Node> ways = [];

    /// <summary>The visible button that closes the page; null if there is none.</summary>
    public Node? WayOut => ways.Find(static way => way is { IsDestroyed: false, ActiveInTree: true } && way.Get<HitArea>() is { IsWholeScreen: false });

    /// <summary>Whether the page blocks touches on everything below it.</summary>
    public bool CoversAll => Node.AllBelow<HitArea>().Exists(static area => area.IsRunning && area.IsWholeScreen);

    public override bool GoesByTapOn(Node thing)
    {
        var closesPage = ways.Contains(thing);
        var isButton = thing.Get<Button>() != null;
        var letsTapsThrough = thing.Get<CardGround>() != null;
        return closesPage && !isButton && !letsTapsThrough;
    }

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
