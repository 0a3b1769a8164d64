using Lua;

namespace Hufu.Engine;

/// <summary>A script function. Two instances are equal if they refer to the same function.</summary>
public sealed record ScriptFunction
{
    internal ScriptFunction(ScriptState state, LuaFunction function)
    {
        State = state;
        Function = function;
    }

    internal ScriptState State { get; }

    internal LuaFunction Function { get; }

    /// <summary>Calls the function and returns its first result.</summary>
    public object? Call(params ReadOnlySpan<object?> arguments) => State.Bridge.ToHost(State.Run(Function, arguments));

    public T? Call<T>(params ReadOnlySpan<object?> arguments) => (T?)CallFor(typeof(T), arguments);

    internal object? CallFor(Type type, params ReadOnlySpan<object?> arguments) => State.Bridge.ToHost(State.Run(Function, arguments), type);
}
