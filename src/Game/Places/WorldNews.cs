using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>Lets a <see cref="Following"/> hear the news of the world.</summary>
public static class WorldNews
{
    extension(Following on)
    {
        /// <summary>News of the world, with whatever <see cref="WorldEventType"/> says that they carry.</summary>
        public void Hear(WorldEventType type, Action<object?> listener)
        {
            var world = WorldEventCenter.Instance;
            world.ListenToEvent(type, listener);
            on.AtEnd(() => world.IgnoreEvent(type, listener));
        }
    }
}
