using System.Reflection;
using System.Runtime.CompilerServices;
using Lua;

namespace Hufu.Tables;

/// <summary>One property or operation that formulas can use, bound once so that a use costs no memory.</summary>
internal abstract class FormulaMember
{
    private static readonly ConditionalWeakTable<object, FormulaObject> s_objects = [];

    /// <summary>The property's value, or the operation itself.</summary>
    public abstract LuaValue Get(object target);

    public static FormulaMember Read(PropertyInfo property) =>
        Create(typeof(Property<,>), [property.DeclaringType!, property.PropertyType], property.GetMethod!);

    public static FormulaMember Call(MethodInfo method)
    {
        var types = method.GetParameters().Select(parameter => parameter.ParameterType).Prepend(method.DeclaringType!).Append(method.ReturnType);
        var kind = method.GetParameters().Length switch
        {
            0 => typeof(Operation<,>),
            1 => typeof(Operation<,,>),
            2 => typeof(Operation<,,,>),
            _ => throw new NotSupportedException($"{method.DeclaringType!.Name}.{method.Name} takes too many values for a formula."),
        };
        return Create(kind, [.. types], method);
    }

    private static FormulaMember Create(Type kind, Type[] types, MethodInfo method) =>
        (FormulaMember)Activator.CreateInstance(kind.MakeGenericType(types), method)!;

    private static LuaValue ToLua<T>(T value) => value switch
    {
        int number => number,
        float number => number,
        double number => number,
        bool truth => truth,
        string text => text,
        null => LuaValue.Nil,
        Enum member => Convert.ToInt32(member),
        ExpressionBase record => new LuaValue(record.Object),
        _ => new LuaValue(s_objects.GetValue(value, static target => new FormulaObject(target))),
    };

    private static T FromLua<T>(LuaFunctionExecutionContext call, int index)
    {
        if (typeof(T) == typeof(int))
        {
            var number = (int)call.GetArgument<double>(index);
            return Unsafe.As<int, T>(ref number);
        }
        return call.GetArgument<T>(index);
    }

    private sealed class Property<TOwner, TValue>(MethodInfo getter) : FormulaMember
    {
        private readonly Func<TOwner, TValue> _get = getter.CreateDelegate<Func<TOwner, TValue>>();

        public override LuaValue Get(object target) => ToLua(_get((TOwner)target));
    }

    private abstract class OperationBase : FormulaMember
    {
        private readonly LuaFunction _function;

        protected OperationBase(string name) => _function = new LuaFunction(name, (call, _) => new(call.Return(Invoke(call))));

        public override LuaValue Get(object target) => _function;

        protected abstract LuaValue Invoke(LuaFunctionExecutionContext call);

        protected static TOwner OwnerOf<TOwner>(LuaFunctionExecutionContext call) => (TOwner)call.GetArgument<FormulaObject>(0).Target;
    }

    private sealed class Operation<TOwner, TResult>(MethodInfo method) : OperationBase(method.Name)
    {
        private readonly Func<TOwner, TResult> _call = method.CreateDelegate<Func<TOwner, TResult>>();

        protected override LuaValue Invoke(LuaFunctionExecutionContext call) => ToLua(_call(OwnerOf<TOwner>(call)));
    }

    private sealed class Operation<TOwner, T1, TResult>(MethodInfo method) : OperationBase(method.Name)
    {
        private readonly Func<TOwner, T1, TResult> _call = method.CreateDelegate<Func<TOwner, T1, TResult>>();

        protected override LuaValue Invoke(LuaFunctionExecutionContext call) => ToLua(_call(OwnerOf<TOwner>(call), FromLua<T1>(call, 1)));
    }

    private sealed class Operation<TOwner, T1, T2, TResult>(MethodInfo method) : OperationBase(method.Name)
    {
        private readonly Func<TOwner, T1, T2, TResult> _call = method.CreateDelegate<Func<TOwner, T1, T2, TResult>>();

        protected override LuaValue Invoke(LuaFunctionExecutionContext call) =>
            ToLua(_call(OwnerOf<TOwner>(call), FromLua<T1>(call, 1), FromLua<T2>(call, 2)));
    }
}
