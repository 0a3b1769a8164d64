using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Sends events of the world to pages and guides. It is destroyed with the scene, and all subscriptions end then.</summary>
public sealed class WorldEventCenter : GoSingleton2<WorldEventCenter>
{
    private readonly Dictionary<WorldEventType, Action<object?>?> callbacks = [];

    public void ListenToEvent(WorldEventType type, Action<object?> callback) => callbacks[type] = callbacks.GetValueOrDefault(type) + callback;

    public void IgnoreEvent(WorldEventType type, Action<object?> callback) => callbacks[type] = callbacks.GetValueOrDefault(type) - callback;

    /// <summary>Listens only to the next event of the type.</summary>
    public void ListenOnce(WorldEventType type, Action<object?> callback)
    {
        ListenToEvent(type, Hear);

        void Hear(object? arg)
        {
            IgnoreEvent(type, Hear);
            callback(arg);
        }
    }

    public void TriggerEvent(WorldEventType type, object? arg = null) => callbacks.GetValueOrDefault(type)?.Invoke(arg);
}
