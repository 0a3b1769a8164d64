/*
 * Carries values and calls between Lua and C#. ToScript wraps objects in a HostObject, whose
 * shared metatable leads back to the handlers defined in the constructor; these serve list and map
 * entries themselves and pass named members to the object's HostType. In the other direction, Fit
 * matches a Lua value to a C# type, and the typed ToHost, the overload choice and the list
 * conversion rely on it. Types, wrappers and delegates are cached per bridge. Several caches are
 * plain dictionaries without a lock, so threads must not use one bridge at the same time.
 */
using System.Collections;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using Lua;

namespace Hufu.Engine;

/// <summary>
/// Converts values between scripts and the program. Numbers, strings and booleans are copied. Objects are shared, and scripts access their public
/// members by name. Byte arrays become strings with one character per byte. Integers that are too large for a script's numbers are passed as objects,
/// so that long ids aren't rounded.
/// </summary>
internal sealed class ScriptBridge
{
    /// <summary>
    /// 2^53 = 9007199254740992. Up to this size a double holds each whole number exactly; 2^53 + 1
    /// would be rounded.
    /// </summary>
    private const long LargestWhole = 1L << 53;

    private readonly ScriptState state;
    private readonly LuaTable metatable = new();
    private readonly Dictionary<Type, HostType> types = [];
    private readonly Dictionary<Type, HostObject> faces = [];
    private readonly Dictionary<Type, Func<ScriptFunction, Delegate>> delegateMakers = [];
    /// <summary>
    /// Keys are compared by reference and held weakly, so an object keeps one wrapper while it
    /// lives. The wrapper refers back to its key, which this kind of table allows without keeping
    /// both in memory.
    /// </summary>
    private readonly ConditionalWeakTable<object, HostObject> objects = [];
    private readonly ConditionalWeakTable<LuaFunction, Dictionary<Type, Delegate>> delegates = [];

    public ScriptBridge(ScriptState state)
    {
        this.state = state;
        Define("__index", context => context.Return(Read(Target(context), context.GetArgument(1))));
        Define("__newindex", context =>
        {
            Write(Target(context), context.GetArgument(1), context.GetArgument(2));
            return context.Return();
        });
        // Lua passes the called object itself as the first argument, so the constructor's
        // arguments start at 1.
        Define("__call", context => context.Return(Create(Target(context), context.Arguments[1..])));
        // Structs get a new wrapper in each ToScript call, so the targets must be compared, not
        // the wrappers.
        Define("__eq", context => context.Return(Equals(Target(context).Target, Host(context.GetArgument(1))?.Target)));
        Define("__len", context => context.Return((Target(context).Target as ICollection)?.Count ?? 0));
        Define("__tostring", context => context.Return(Target(context) is { Target: { } target } ? target.ToString()! : Target(context).Type.Type.Name));
        Define("__pairs", Enumerate);
        // By Lua's rules, getmetatable now returns false and setmetatable fails, so scripts can't
        // reach or replace these handlers.
        metatable["__metatable"] = false;
    }

    /// <summary>
    /// The order of the cases matters: numbers and enums are value types too and must be caught
    /// before the ValueType case. An integer beyond 2^53 fails its condition, falls through to that
    /// case and arrives as an object.
    /// </summary>
    public LuaValue ToScript(object? value) => value switch
    {
        null => LuaValue.Nil,
        bool flag => flag,
        string text => text,
        double number => number,
        float number => number,
        int number => number,
        uint number => number,
        short or ushort or byte or sbyte => Convert.ToDouble(value),
        long number when Math.Abs(number) <= LargestWhole => number,
        ulong number when number <= LargestWhole => number,
        Enum => Convert.ToDouble(value),
        byte[] bytes => Encoding.Latin1.GetString(bytes),
        ScriptTable table => table.Table,
        ScriptFunction function => function.Function,
        Delegate call => ToFunction(call.Method.Name, [call.GetType().GetMethod("Invoke")!], call),
        Type or MemberInfo or Assembly => throw new NotSupportedException("Scripts get no hold of the program itself."),
        ValueType => LuaValue.FromUserData(new HostObject(TypeOf(value.GetType()), value, metatable)),
        _ => LuaValue.FromUserData(Wrap(value)),
    };

    /// <summary>
    /// Without a target type, a number stays a double. Tables and functions get a new wrapper
    /// around the same Lua object. A class's script object has no target and gives null.
    /// </summary>
    public object? ToHost(LuaValue value) => value.Type switch
    {
        LuaValueType.Nil => null,
        LuaValueType.Boolean => value.Read<bool>(),
        LuaValueType.Number => value.Read<double>(),
        LuaValueType.String => value.Read<string>(),
        LuaValueType.Table => new ScriptTable(state, value.Read<LuaTable>()),
        LuaValueType.Function => new ScriptFunction(state, value.Read<LuaFunction>()),
        _ => Host(value)?.Target,
    };

    public object? ToHost(LuaValue value, Type type) =>
        Fit(value, type, out var result) > 0 ? result : throw new ArgumentException($"a {type.Name} is expected, not a {value.TypeToString()}");

    /// <summary>Returns the script object that represents a class.</summary>
    public LuaValue Face(Type type)
    {
        // The null target marks the class itself; Create accepts calls on nothing else.
        if (!faces.TryGetValue(type, out var face))
            faces[type] = face = new HostObject(TypeOf(type), null, metatable);
        return LuaValue.FromUserData(face);
    }

    /// <summary>
    /// Converts a script function to a delegate. The same function always gives the same delegate, so that event handlers can be removed again.
    /// </summary>
    public Delegate ToDelegate(ScriptFunction function, Type type)
    {
        // The key is the Lua function, because ToHost makes a new ScriptFunction around it with
        // each conversion.
        var known = delegates.GetOrCreateValue(function.Function);
        if (known.TryGetValue(type, out var made))
            return made;
        // Compiling a maker is slow, so it happens once per delegate type and serves all
        // functions.
        if (!delegateMakers.TryGetValue(type, out var maker))
            delegateMakers[type] = maker = DelegateMaker(type);
        return known[type] = maker(function);
    }

    /// <summary>
    /// Creates a script function that calls a C# method. If the method has several overloads, the one that fits the arguments best is called.
    /// </summary>
    /// <param name="methods">All overloads of the method.</param>
    /// <param name="target">The object whose method is called. If this is null, the script must pass the object as the first argument. Static methods
    /// need no object.</param>
    public LuaFunction ToFunction(string name, MethodInfo[] methods, object? target = null) => new(name, (context, _) =>
    {
        var arguments = context.Arguments;
        var self = target;
        // A call with a colon, as in object:Name(x), passes the object as the first argument. It
        // is checked and then cut off, so that Choose sees the method's own arguments.
        if (self == null && !methods[0].IsStatic)
        {
            self = arguments.Length > 0 ? Host(arguments[0])?.Target : null;
            if (self == null || !methods[0].DeclaringType!.IsInstanceOfType(self))
                throw new ArgumentException($"'{name}' belongs to a {methods[0].DeclaringType!.Name}: call it with a colon");
            arguments = arguments[1..];
        }

        var (method, values) = Choose(name, methods, arguments);
        return new ValueTask<int>(context.Return(ToScript(Invoke(() => method.Invoke(self, values)))));
    });

    private static HostObject? Host(LuaValue value) => value.TryRead<ILuaUserData>(out var data) ? data as HostObject : null;

    private static HostObject Target(LuaFunctionExecutionContext context) =>
        Host(context.GetArgument(0)) ?? throw new ArgumentException("an object of the program is expected");

    /// <summary>Calls a function through reflection and throws the original exception instead of reflection's wrapper.</summary>
    private static object? Invoke(Func<object?> call)
    {
        try
        {
            return call();
        }
        catch (TargetInvocationException fault) when (fault.InnerException != null)
        {
            throw fault.InnerException;
        }
    }

    /// <summary>
    /// Compiles a factory for one delegate type. For Func&lt;int, string&gt; it amounts to f =&gt;
    /// a =&gt; CallBackFor&lt;string&gt;(f, new object[] { a }). CallBack and CallBackFor are found
    /// by name, so renaming them or changing their parameters must be matched here.
    /// </summary>
    private static Func<ScriptFunction, Delegate> DelegateMaker(Type type)
    {
        var shape = type.GetMethod("Invoke")!;
        var function = Expression.Parameter(typeof(ScriptFunction));
        var inputs = shape.GetParameters().Select(input => Expression.Parameter(input.ParameterType)).ToArray();
        // The conversion boxes value types, which an array of objects requires.
        var values = Expression.NewArrayInit(typeof(object), inputs.Select(input => Expression.Convert(input, typeof(object))));
        var call = shape.ReturnType == typeof(void)
            ? Expression.Call(typeof(ScriptBridge), nameof(CallBack), null, function, values)
            : Expression.Call(typeof(ScriptBridge), nameof(CallBackFor), [shape.ReturnType], function, values);
        return Expression.Lambda<Func<ScriptFunction, Delegate>>(Expression.Lambda(type, call, inputs), function).Compile();
    }

    private static void CallBack(ScriptFunction function, object?[] arguments) => function.Call(arguments);

    private static T? CallBackFor<T>(ScriptFunction function, object?[] arguments) => function.Call<T>(arguments);

    /// <summary>
    /// The handlers finish synchronously, and the number they return tells Lua how many results
    /// were pushed.
    /// </summary>
    private void Define(string name, Func<LuaFunctionExecutionContext, int> call) =>
        metatable[name] = new LuaFunction(name, (context, _) => new ValueTask<int>(call(context)));

    private HostObject Wrap(object target)
    {
        if (!objects.TryGetValue(target, out var known))
            objects.Add(target, known = new HostObject(TypeOf(target.GetType()), target, metatable));
        return known;
    }

    private HostType TypeOf(Type type)
    {
        if (!types.TryGetValue(type, out var known))
            types[type] = known = new HostType(type, this);
        return known;
    }

    private LuaValue Read(HostObject host, LuaValue key)
    {
        // On a map, a string key means a member if the type has one with that name, otherwise an
        // entry: map.Count reads the property, map.gold the entry "gold".
        if (key.TryRead<string>(out var name) && (host.Target is not IDictionary || host.Type.Has(name)))
            return host.Type.Read(host.Target, name);
        // The key must have the map's key type first: a script's 5 is a double and would not be
        // found among int keys. A key missing from a Dictionary gives nil. List indexes start at
        // 0.
        return host.Target switch
        {
            IDictionary map => ToScript(map[ToHost(key, KeyType(map))!]),
            IList list => ToScript(list[(int)ToHost(key, typeof(int))!]),
            _ => throw new ArgumentException($"{host.Type.Type.Name} has no entries"),
        };
    }

    private void Write(HostObject host, LuaValue key, LuaValue value)
    {
        // On a map, an assignment sets an entry. Assigning nil stores null if the item type allows
        // it and throws otherwise; it doesn't remove the key as in a Lua table.
        if (host.Target is IDictionary map)
            map[ToHost(key, KeyType(map))!] = ToHost(value, ItemType(map));
        else if (host.Target is IList list && key.Type == LuaValueType.Number)
            list[(int)ToHost(key, typeof(int))!] = ToHost(value, ItemType(list));
        else
            host.Type.Write(host.Target, key.Read<string>(), value);
    }

    private LuaValue Create(HostObject host, ReadOnlySpan<LuaValue> arguments)
    {
        var type = host.Type.Type;
        if (host.Target != null || type.IsAbstract)
            throw new ArgumentException($"{type.Name} can't be called");
        // Reflection doesn't list a struct's implicit constructor without parameters, so the
        // default value is created directly.
        if (arguments.Length == 0 && type.IsValueType)
            return ToScript(Activator.CreateInstance(type));
        var (constructor, values) = Choose(type.Name, type.GetConstructors(), arguments);
        return ToScript(Invoke(() => constructor.Invoke(values)));
    }

    /// <summary>
    /// Lets Lua scripts use "for key, value in pairs(object)" on C# lists and dictionaries. The first index of a list is 0, as in C#, not 1 as in
    /// Lua.
    /// </summary>
    private int Enumerate(LuaFunctionExecutionContext context)
    {
        if (Target(context).Target is not IEnumerable items)
            throw new ArgumentException("only lists and maps have entries");
        // A map's own enumerator comes first because it offers key and value separately.
        var entries = (items as IDictionary)?.GetEnumerator() ?? items.GetEnumerator();
        var place = 0;
        // The closure holds the position, so the arguments Lua passes to the iterator are ignored.
        // A nil key ends the loop; a null item in a list doesn't, because its index comes first.
        return context.Return(new LuaFunction("next", (step, _) =>
        {
            if (!entries.MoveNext())
                return new ValueTask<int>(step.Return(LuaValue.Nil));
            return new ValueTask<int>(entries is IDictionaryEnumerator map
                ? step.Return(ToScript(map.Key), ToScript(map.Value))
                : step.Return(place++, ToScript(entries.Current)));
        }));
    }

    /// <summary>
    /// Picks the method with the highest fit. On a tie the earlier one stays, because a later one
    /// must be strictly better.
    /// </summary>
    private (T Method, object?[] Values) Choose<T>(string name, T[] methods, ReadOnlySpan<LuaValue> arguments)
        where T : MethodBase
    {
        var best = (T?)null;
        var bestValues = (object?[]?)null;
        var bestFit = 0;
        foreach (var method in methods)
        {
            if (TryFill(method.GetParameters(), arguments, out var values, out var fit) && fit > bestFit)
            {
                best = method;
                bestValues = values;
                bestFit = fit;
            }
        }

        return best != null ? (best, bestValues!) : throw new ArgumentException($"the arguments don't fit '{name}'");
    }

    private bool TryFill(ParameterInfo[] parameters, ReadOnlySpan<LuaValue> arguments, out object?[] values, out int fit)
    {
        values = new object?[parameters.Length];
        // Starting at 1 lets a method without parameters beat the initial best fit of 0.
        fit = 1;
        // With a "params" array at the end, "single" counts the parameters before it. For (string,
        // params object[]) and three arguments it is 1, and the other two go into the array.
        var isOpen = parameters is [.., var last] && last.IsDefined(typeof(ParamArrayAttribute)) && last.ParameterType.IsArray;
        var single = isOpen ? parameters.Length - 1 : parameters.Length;
        if (arguments.Length > single && !isOpen)
            return false;
        for (var i = 0; i < single; i++)
        {
            // A default value adds nothing to the fit. A missing argument without a default counts
            // as nil, which a string parameter accepts and an int parameter refuses.
            if (i >= arguments.Length && parameters[i].HasDefaultValue)
            {
                values[i] = parameters[i].DefaultValue;
                continue;
            }

            var one = Fit(i < arguments.Length ? arguments[i] : LuaValue.Nil, parameters[i].ParameterType, out values[i]);
            if (one == 0)
                return false;
            fit += one;
        }

        // The minimum keeps the slice in range when fewer arguments than fixed parameters were
        // passed; the array is then empty. Its items must fit but don't raise the fit.
        return !isOpen || TryFillRest(parameters[^1].ParameterType.GetElementType()!, arguments[Math.Min(single, arguments.Length)..], out values[^1]);
    }

    private bool TryFillRest(Type type, ReadOnlySpan<LuaValue> arguments, out object? values)
    {
        var rest = Array.CreateInstance(type, arguments.Length);
        values = rest;
        for (var i = 0; i < arguments.Length; i++)
        {
            if (Fit(arguments[i], type, out var value) == 0)
                return false;
            rest.SetValue(value, i);
        }

        return true;
    }

    /// <summary>Converts a value to a type. Returns 0 if that isn't possible, otherwise how well the types match: 3 is best.</summary>
    private int Fit(LuaValue value, Type type, out object? result)
    {
        result = null;
        if (value.Type == LuaValueType.Nil)
            return !type.IsValueType || Nullable.GetUnderlyingType(type) != null ? 2 : 0;
        type = Nullable.GetUnderlyingType(type) ?? type;
        var plain = ToHost(value);
        // An exact match gives 3, but object accepts nearly everything and gives 1. For the number
        // 5, an overload with double thus beats one with int, which gets 2 below, and that one
        // beats object.
        if (type.IsInstanceOfType(plain))
        {
            result = plain;
            return type == typeof(object) ? 1 : 3;
        }

        // These conversions mirror ToScript, such as Latin-1 text back to bytes. The long and
        // ulong case converts one into the other, since equal types matched above; a value out of
        // range throws. An unknown enum name gives null, so it doesn't fit.
        result = plain switch
        {
            double number => FromNumber(number, type),
            string text when type == typeof(byte[]) => Encoding.Latin1.GetBytes(text),
            string text when type.IsEnum => Enum.TryParse(type, text, out var named) ? named : null,
            long or ulong when type == typeof(long) || type == typeof(ulong) => Convert.ChangeType(plain, type),
            ScriptFunction function when type.IsSubclassOf(typeof(Delegate)) => ToDelegate(function, type),
            ScriptTable table => ToList(table, type),
            _ => null,
        };
        return result == null ? 0 : 2;
    }

    private static object? FromNumber(double number, Type type)
    {
        if (type.IsEnum)
            return Enum.ToObject(type, (long)number);
        if (type == typeof(string))
            return ((LuaValue)number).ToString();
        if (!type.IsPrimitive || type == typeof(bool) || type == typeof(char))
            return null;
        // Truncating first turns 2.9 into 2, where ChangeType alone would round to 3. A number
        // outside the type's range, such as 300 for a byte, throws OverflowException instead of
        // counting as a bad fit.
        return Convert.ChangeType(type == typeof(float) ? number : Math.Truncate(number), type);
    }

    private object? ToList(ScriptTable table, Type type)
    {
        var item = type.IsArray ? type.GetElementType() : type.GetGenericArguments().FirstOrDefault();
        // Accepts types that an array or a List of the item type can be assigned to, so
        // IReadOnlyList<int> works and a Dictionary gives null.
        if (item == null || !type.IsAssignableFrom(item.MakeArrayType()) && !type.IsAssignableFrom(typeof(List<>).MakeGenericType(item)))
            return null;
        var list = Array.CreateInstance(item, table.Count);
        // Lua's index 1 becomes index 0. An item that can't be converted makes ToHost throw.
        for (var i = 0; i < list.Length; i++)
            list.SetValue(ToHost(table.Table[i + 1], item), i);
        // An array serves array and interface types directly; a List is built from it through its
        // constructor.
        return type.IsInstanceOfType(list) ? list : Activator.CreateInstance(type, list);
    }

    /// <summary>
    /// Maps without two generic arguments, such as Hashtable, take keys of any type, so a number
    /// stays a double.
    /// </summary>
    private static Type KeyType(IDictionary map) => Arguments(map) is [var key, _] ? key : typeof(object);

    /// <summary>
    /// The last generic argument is the value type of a Dictionary and the item type of a List.
    /// Arrays have none and use their element type.
    /// </summary>
    private static Type ItemType(IEnumerable items) => Arguments(items) is [.., var item] ? item : items.GetType().GetElementType() ?? typeof(object);

    private static Type[] Arguments(IEnumerable items) => items.GetType().GetGenericArguments();
}
