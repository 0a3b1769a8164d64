using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>
/// A part of the world's scene that subscribes to the models while the scene is loaded. A reconnect replaces the models, and it then subscribes
/// again.
/// </summary>
public abstract class WorldPart<T> : GoSingleton<T>
    where T : WorldPart<T>
{
    private readonly Following following = new();

    protected static WorldData World => WorldData.Instance;

    /// <summary>Subscribes to the current models and cancels all earlier subscriptions.</summary>
    protected void StartFollowing()
    {
        following.End();
        Follow(following);
    }

    protected void StopFollowing() => following.End();

    protected abstract void Follow(Following on);

    protected override void _release() => StopFollowing();
}
