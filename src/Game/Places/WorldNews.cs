using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>Extends <see cref="Following"/> by a method that subscribes to events of the world.</summary>
public static class WorldNews
{
    extension(Following on)
    {
        /// <summary>Listens to an event of the world. <see cref="WorldEventType"/> says which argument the listener receives.</summary>
        public void Hear(WorldEventType type, Action<object?> listener)
        {
            var world = WorldEventCenter.Instance;
            world.ListenToEvent(type, listener);
            on.AtEnd(() => world.IgnoreEvent(type, listener));
        }
    }
}
