using Lua;

namespace Hufu.Engine;

/// <summary>An object of the program as seen by scripts. If the target is null, it represents the class itself.</summary>
internal sealed class HostObject(HostType type, object? target, LuaTable metatable) : ILuaUserData
{
    public HostType Type { get; } = type;

    public object? Target { get; } = target;

    LuaTable? ILuaUserData.Metatable
    {
        get => metatable;
        set => throw new NotSupportedException("Objects of the program keep their metatable.");
    }

    Span<LuaValue> ILuaUserData.UserValues => default;
}
