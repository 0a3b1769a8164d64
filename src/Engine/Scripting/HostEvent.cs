using System.Reflection;

namespace Hufu.Engine;

/// <summary>An event of an object, for scripts: "button.Clicked:Add(f)", "button.Clicked:Remove(f)".</summary>
internal sealed class HostEvent(object? target, EventInfo info, ScriptBridge bridge)
{
    public void Add(ScriptFunction handler) => info.AddEventHandler(target, bridge.ToDelegate(handler, info.EventHandlerType!));

    public void Remove(ScriptFunction handler) => info.RemoveEventHandler(target, bridge.ToDelegate(handler, info.EventHandlerType!));
}
