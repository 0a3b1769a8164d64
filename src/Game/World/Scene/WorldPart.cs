using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>A part of the world's scene that follows the models from its loading until the scene is left, and the new ones after a lost link.</summary>
public abstract class WorldPart<T> : GoSingleton<T>
    where T : WorldPart<T>
{
    private readonly Following following = new();

    protected static WorldData World => WorldData.Instance;

    /// <summary>Subscribes to the current models in place of any former ones.</summary>
    protected void StartFollowing()
    {
        following.End();
        Follow(following);
    }

    protected void StopFollowing() => following.End();

    protected abstract void Follow(Following on);

    protected override void _release() => StopFollowing();
}
