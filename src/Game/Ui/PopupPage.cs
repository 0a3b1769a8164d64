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

    /// <summary>What the page shows is gone. A page that still appears can't be hidden, so it leaves as soon as it stands.</summary>
    protected void LeaveOnceUp()
    {
        if (PageStatus != Status.SHOWING)
        {
            Leave();
            return;
        }

        var visit = Visit;
        StartTask(LeaveLater());

        IEnumerator<Wait> LeaveLater()
        {
            yield return Wait.Until(() => PageStatus != Status.SHOWING);
            if (Visit == visit)
                Leave();
        }
    }

    /// <summary>A tap on any of these leaves the page.</summary>
    protected void LeaveBy(params ReadOnlySpan<Node> ways)
    {
        foreach (var way in ways)
            Events.Of(way).Click.Set(Leave);
    }
}
