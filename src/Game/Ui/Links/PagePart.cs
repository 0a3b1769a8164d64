using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// A self-contained part of a page. It subscribes to the models while its page is open, even if the part itself is hidden. After a reconnect it
/// subscribes to the new models.
/// </summary>
public abstract class PagePart : Component
{
    private readonly Following following = new();

    /// <summary>Whether the part is currently subscribed.</summary>
    public bool IsFollowing { get; private set; }

    internal virtual bool WantsToFollow => true;

    /// <summary>
    /// Renews the subscriptions and updates the part. The page does this automatically; call it only when the part has to show a different object.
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

    /// <summary>Shows the current data of the models. Called after each subscription.</summary>
    protected virtual void Refresh()
    {
    }

    /// <summary>Unsubscribes only here, because the part stays subscribed while it is inactive.</summary>
    protected sealed override void OnReleased() => StopFollowing();
}
