/*
 * Builds one member list per class by reflection and keeps it for later objects of that class.
 * FormulaObject gets its type from Of and hands the metatable to Lua, which calls Index for each
 * x.name or x:name. Index finds the member by name and returns its value or function.
 */
using System.Reflection;
using Lua;
using Lua.Runtime;

namespace Hufu.Tables;

/// <summary>
/// Defines which members of a class can be used in formulas: properties and methods if the class is derived from <see cref="ExpressionBase"/>,
/// otherwise only properties.
/// </summary>
internal sealed class FormulaType
{
    private static readonly Dictionary<Type, FormulaType> types = [];

    private readonly Dictionary<string, FormulaMember> members = [];

    private FormulaType(Type type)
    {
        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
        {
            if (property.GetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                members[property.Name] = FormulaMember.Read(property);
        }

        if (typeof(ExpressionBase).IsAssignableFrom(type))
        {
            foreach (var method in type.GetMethods(BindingFlags.Public | BindingFlags.Instance))
            {
                // Formulas find methods by name alone, so of several accepted overloads only the
                // last one listed stays callable.
                if (FormulaMember.CanCall(method))
                    members[method.Name] = FormulaMember.Call(method);
            }
        }

        Metatable = new LuaTable { [Metamethods.Index] = new LuaFunction("index", Index) };
    }

    public LuaTable Metatable { get; }

    public static FormulaType Of(Type type)
    {
        // The type is built inside the lock, so threads share one instance and its members don't
        // change afterwards. Index can therefore read them without a lock.
        lock (types)
        {
            if (!types.TryGetValue(type, out var known))
                types[type] = known = new FormulaType(type);
            return known;
        }
    }

    private ValueTask<int> Index(LuaFunctionExecutionContext call, CancellationToken _)
    {
        var target = call.GetArgument<FormulaObject>(0).Target;
        var name = call.GetArgument<string>(1);
        // An unknown name stops the formula with an error instead of giving nil.
        if (!members.TryGetValue(name, out var member))
            throw new LuaRuntimeException(call.State, $"{target.GetType().Name} has no member '{name}'");
        return new(call.Return(member.Get(target)));
    }
}
