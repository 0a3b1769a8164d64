/*
 * Reads a property through a typed delegate instead of a reflection call. Make closes the generic
 * class over the owner and value types, and Read calls the delegate that the constructor bound.
 */
using System.Reflection;
using Lua;

namespace Hufu.Engine;

/// <summary>Reads a property fast and, for numbers and flags, without taking memory: formulas live on it.</summary>
internal abstract class HostGetter
{
    public static HostGetter? Make(PropertyInfo property)
    {
        // A struct's getter takes its object by reference, so it couldn't bind to Func<TOwner,
        // TValue>.
        if (property.GetMethod is not { IsStatic: false, IsPublic: true } getter || property.DeclaringType!.IsValueType)
            return null;
        var type = typeof(HostGetter<,>).MakeGenericType(property.DeclaringType, property.PropertyType);
        return (HostGetter)Activator.CreateInstance(type, getter)!;
    }

    public abstract LuaValue Read(object target, ScriptBridge bridge);
}

internal sealed class HostGetter<TOwner, TValue>(MethodInfo getter) : HostGetter
{
    private readonly Func<TOwner, TValue> read = getter.CreateDelegate<Func<TOwner, TValue>>();

    public override LuaValue Read(object target, ScriptBridge bridge)
    {
        var value = read((TOwner)target);
        // The runtime compiles separate code for each value type and settles these comparisons
        // there, so the cast through object needs no box.
        if (typeof(TValue) == typeof(int))
            return (int)(object)value!;
        if (typeof(TValue) == typeof(float))
            return (float)(object)value!;
        if (typeof(TValue) == typeof(double))
            return (double)(object)value!;
        if (typeof(TValue) == typeof(bool))
            return (bool)(object)value!;
        return bridge.ToScript(value);
    }
}
