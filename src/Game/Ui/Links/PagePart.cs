using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A self-contained part of a page. While the page is open, the part receives events, even if the part itself is hidden.</summary>
public abstract class PagePart : Component
{
    private readonly Following following = new();

    /// <summary>Whether the part is currently subscribed to its events.</summary>
    public bool IsFollowing { get; private set; }

    internal virtual bool WantsToFollow => true;

    /// <summary>
    /// Subscribes to the part's events and updates what the part shows. The page calls this when it opens. Call this method again if the part should
    /// show something else, such as another hero.
    /// </summary>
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

    /// <summary>Subscribes to the events that the part needs.</summary>
    protected virtual void Follow(Following on)
    {
    }

    /// <summary>Shows the current data. Called each time after <see cref="Follow"/>.</summary>
    protected virtual void Refresh()
    {
    }

    /// <summary>
    /// Unsubscribes when the part is destroyed. This doesn't happen in <c>OnDisable</c>, because a hidden part still receives events.
    /// </summary>
    protected sealed override void OnReleased() => StopFollowing();
}
