using System.Reflection;

namespace Hufu.Engine;

/// <summary>Lets scripts add and remove handlers of an object's event, for example with <c>button.Clicked:Add(f)</c>.</summary>
internal sealed class HostEvent(object? target, EventInfo info, ScriptBridge bridge)
{
    public void Add(ScriptFunction handler) => info.AddEventHandler(target, bridge.ToDelegate(handler, info.EventHandlerType!));

    public void Remove(ScriptFunction handler) => info.RemoveEventHandler(target, bridge.ToDelegate(handler, info.EventHandlerType!));
}
