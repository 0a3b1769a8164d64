using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>
/// Base class for parts of the world's scene that subscribe to <see cref="PlayerData"/> and <see cref="WorldData"/>. Call <see
/// cref="StartFollowing"/> again after a reconnect, because both are replaced.
/// </summary>
public abstract class WorldPart<T> : GoSingleton<T>
    where T : WorldPart<T>
{
    private readonly Following following = new();

    protected static WorldData World => WorldData.Instance;

    /// <summary>Cancels all earlier subscriptions, and subscribes to the current <see cref="PlayerData"/> and <see cref="WorldData"/>.</summary>
    protected void StartFollowing()
    {
        following.End();
        Follow(following);
    }

    protected void StopFollowing() => following.End();

    protected abstract void Follow(Following on);

    protected override void _release() => StopFollowing();
}
