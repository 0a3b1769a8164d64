using Lua;

namespace Hufu.Engine;

/// <summary>
/// Gives scripts access to an object of the program. If the target is null, scripts get access to the class itself, for example to its static
/// methods.
/// </summary>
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
