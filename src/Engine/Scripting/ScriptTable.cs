using Lua;

namespace Hufu.Engine;

/// <summary>A script table. Two instances are equal if they refer to the same table.</summary>
public sealed record ScriptTable
{
    internal ScriptTable(ScriptState state, LuaTable table)
    {
        State = state;
        Table = table;
    }

    /// <summary>Length of the table's list part.</summary>
    public int Count => Table.ArrayLength;

    internal ScriptState State { get; }

    internal LuaTable Table { get; }

    /// <summary>The value for a name or a list index, which starts at 1. Setting null removes the entry.</summary>
    public object? this[object key]
    {
        get => State.Bridge.ToHost(Table[State.Bridge.ToScript(key)]);
        set => Table[State.Bridge.ToScript(key)] = State.Bridge.ToScript(value);
    }

    public T? Get<T>(object key) => (T?)State.Bridge.ToHost(Table[State.Bridge.ToScript(key)], typeof(T));

    /// <summary>Calls the function with this name and passes the table as its first argument. Returns null if there is no such function.</summary>
    public object? CallMethod(string name, params ReadOnlySpan<object?> arguments) =>
        this[name] is ScriptFunction method ? method.Call([this, .. arguments]) : null;

    public IEnumerable<KeyValuePair<object, object?>> Entries()
    {
        foreach (var (key, value) in Table)
            yield return new KeyValuePair<object, object?>(State.Bridge.ToHost(key)!, State.Bridge.ToHost(value));
    }
}
