using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// A piece of a page that looks after itself: it follows the models as long as its page is up, seen or not. After a reconnection
/// it follows the new ones.
/// </summary>
public abstract class PagePart : Component
{
    private readonly Following following = new();

    /// <summary>Between the beginning and the end of its subscriptions.</summary>
    public bool IsFollowing { get; private set; }

    internal virtual bool WantsToFollow => true;

    /// <summary>Subscribes anew and shows what there is. Its page does this; others only when the part gets another subject.</summary>
    public void StartFollowing()
    {
        following.End();
        IsFollowing = true;
        Follow(following);
        Refresh();
    }

    public void StopFollowing()
    {
        IsFollowing = false;
        following.End();
    }

    /// <summary>Says what it listens to.</summary>
    protected virtual void Follow(Following on)
    {
    }

    /// <summary>Shows the models as they are; called whenever it begins to follow.</summary>
    protected virtual void Refresh()
    {
    }

    /// <summary>It follows also while it sleeps.</summary>
    protected sealed override void OnReleased() => StopFollowing();
}
