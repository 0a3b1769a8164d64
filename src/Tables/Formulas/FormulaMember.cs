/*
 * Turns .NET properties and methods into values that a Lua formula can read or call. Read and Call
 * use reflection to build a generic subclass that fits the member's exact types and holds a typed
 * delegate, so later uses need no reflection. FormulaType keeps these objects for each class and
 * calls Get when a formula looks up a name. Property then reads the value at once, while the
 * Operation classes return a Lua function that takes its object and arguments from the later call.
 * FromLua converts what goes in, ToLua what comes out.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Lua;

namespace Hufu.Tables;

/// <summary>A property or method that formulas can use. Its delegate is created only once, so that using it allocates no memory.</summary>
internal abstract class FormulaMember
{
    private static readonly Type[] argumentTypes = [typeof(int), typeof(float), typeof(bool), typeof(string)];
    /// <summary>
    /// The position in this array is the number of parameters, from 0 to 3, and CanCall takes its
    /// limit from the length. The type arguments are the owner, the parameters and the result, in
    /// this order.
    /// </summary>
    private static readonly Type[] operationKinds = [typeof(Operation<,>), typeof(Operation<,,>), typeof(Operation<,,,>), typeof(Operation<,,,,>)];
    /// <summary>
    /// Keeps one wrapper per object, compared by reference, so that repeated reads share it. The
    /// weak keys still let the objects be collected.
    /// </summary>
    private static readonly ConditionalWeakTable<object, FormulaObject> objects = [];

    /// <summary>For a property, returns its value. For a method, returns a function that the formula can call.</summary>
    public abstract LuaValue Get(object target);

    public static FormulaMember Read(PropertyInfo property) =>
        Create(typeof(Property<,>), [property.DeclaringType!, property.PropertyType], property.GetMethod!);

    /// <summary>
    /// Returns whether formulas may call a method. The method must be declared in a class derived from <see cref="ExpressionBase"/>, have only simple
    /// parameters, and return a value.
    /// </summary>
    public static bool CanCall(MethodInfo method) =>
        !method.IsSpecialName
        && typeof(ExpressionBase).IsAssignableFrom(method.DeclaringType)
        && method.ReturnType != typeof(void)
        && method.GetParameters().Length < operationKinds.Length
        && method.GetParameters().All(parameter => argumentTypes.Contains(parameter.ParameterType));

    /// <summary>
    /// Needs a method that CanCall accepts. For example, pow(float, float) has two parameters, so
    /// this takes the kind at position 2 and fills it with ExpressionBase, float, float and float.
    /// </summary>
    public static FormulaMember Call(MethodInfo method)
    {
        var arguments = method.GetParameters().Select(parameter => parameter.ParameterType);
        return Create(operationKinds[method.GetParameters().Length], [method.DeclaringType!, .. arguments, method.ReturnType], method);
    }

    private static FormulaMember Create(Type kind, Type[] types, MethodInfo method) =>
        (FormulaMember)Activator.CreateInstance(kind.MakeGenericType(types), method)!;

    private static LuaValue ToLua<T>(T value)
    {
        // An enum matches none of the number cases below, so its bits are read as an int. The size
        // check keeps this from reading beyond a smaller enum.
        if (typeof(T).IsEnum && Unsafe.SizeOf<T>() == sizeof(int))
            return Unsafe.As<T, int>(ref value);
        return value switch
        {
            int number => number,
            float number => number,
            double number => number,
            long number => number,
            uint number => number,
            bool truth => truth,
            string text => text,
            null => LuaValue.Nil,
            ExpressionBase record => new LuaValue(record.Object),
            _ => new LuaValue(objects.GetValue(value, static target => new FormulaObject(target))),
        };
    }

    private static T FromLua<T>(LuaFunctionExecutionContext call, int index)
    {
        if (typeof(T) == typeof(int))
        {
            // The cast drops the fraction, so 2.7 arrives as 2. Reinterpreting the number as T is
            // valid only because T is int in this branch.
            var number = (int)call.GetArgument<double>(index);
            return Unsafe.As<int, T>(ref number);
        }
        if (typeof(T) == typeof(bool))
        {
            // Follows Lua's rule that only nil and false count as false, so a formula that passes
            // 0 passes true.
            var truth = call.GetArgument(index).ToBoolean();
            return Unsafe.As<bool, T>(ref truth);
        }
        return call.GetArgument<T>(index);
    }

    private sealed class Property<TOwner, TValue>(MethodInfo getter) : FormulaMember
    {
        private readonly Func<TOwner, TValue> read = getter.CreateDelegate<Func<TOwner, TValue>>();

        public override LuaValue Get(object target) => ToLua(read((TOwner)target));
    }

    private abstract class OperationBase : FormulaMember
    {
        private readonly LuaFunction function;

        /// <summary>
        /// One function serves every target, because Invoke finds the object among the arguments of
        /// each call.
        /// </summary>
        protected OperationBase(string name) => function = new LuaFunction(name, (call, _) => new(call.Return(Invoke(call))));

        public override LuaValue Get(object target) => function;

        protected abstract LuaValue Invoke(LuaFunctionExecutionContext call);

        /// <summary>
        /// Argument 0 is the object before the colon in x:name(a), so the method's own arguments
        /// start at 1.
        /// </summary>
        protected static TOwner OwnerOf<TOwner>(LuaFunctionExecutionContext call) => (TOwner)call.GetArgument<FormulaObject>(0).Target;
    }

    private sealed class Operation<TOwner, TResult>(MethodInfo method) : OperationBase(method.Name)
    {
        private readonly Func<TOwner, TResult> invoke = method.CreateDelegate<Func<TOwner, TResult>>();

        protected override LuaValue Invoke(LuaFunctionExecutionContext call) => ToLua(invoke(OwnerOf<TOwner>(call)));
    }

    private sealed class Operation<TOwner, T1, TResult>(MethodInfo method) : OperationBase(method.Name)
    {
        private readonly Func<TOwner, T1, TResult> invoke = method.CreateDelegate<Func<TOwner, T1, TResult>>();

        protected override LuaValue Invoke(LuaFunctionExecutionContext call) =>
            ToLua(invoke(OwnerOf<TOwner>(call), FromLua<T1>(call, 1)));
    }

    private sealed class Operation<TOwner, T1, T2, TResult>(MethodInfo method) : OperationBase(method.Name)
    {
        private readonly Func<TOwner, T1, T2, TResult> invoke = method.CreateDelegate<Func<TOwner, T1, T2, TResult>>();

        protected override LuaValue Invoke(LuaFunctionExecutionContext call) =>
            ToLua(invoke(OwnerOf<TOwner>(call), FromLua<T1>(call, 1), FromLua<T2>(call, 2)));
    }

    private sealed class Operation<TOwner, T1, T2, T3, TResult>(MethodInfo method) : OperationBase(method.Name)
    {
        private readonly Func<TOwner, T1, T2, T3, TResult> invoke = method.CreateDelegate<Func<TOwner, T1, T2, T3, TResult>>();

        protected override LuaValue Invoke(LuaFunctionExecutionContext call) =>
            ToLua(invoke(OwnerOf<TOwner>(call), FromLua<T1>(call, 1), FromLua<T2>(call, 2), FromLua<T3>(call, 3)));
    }
}
