using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A page that the player can leave at any time: by one of its buttons, by a tap beside it or by the back key.</summary>
public abstract class PopupPage : MenuPanel
{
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
            Events.Of(way).Click.Set(Leave);
    }
}
