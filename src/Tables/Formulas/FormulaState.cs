using Lua;
using Lua.Runtime;
using Lua.Standard;

namespace Hufu.Tables;

/// <summary>
/// Runs the formulas in the cells of the game's tables. Formulas can't access files or load code. The client and the local servers run formulas at
/// the same time, so a lock makes them take turns.
/// </summary>
internal static class FormulaState
{
    private static readonly TimeSpan timeLimit = TimeSpan.FromMilliseconds(200);
    private static readonly Lock gate = new();
    private static readonly LuaState state = Create();
    private static ExpressionBase? current;

    public static LuaClosure Compile(string code, string name)
    {
        lock (gate)
            return state.Load(code, name, state.Environment);
    }

    public static LuaValue Run(LuaClosure function, ExpressionBase x, bool canLoop)
    {
        lock (gate)
        {
            if (!canLoop)
                return Run(function, x, CancellationToken.None);
            using var limit = new CancellationTokenSource(timeLimit);
            return Run(function, x, limit.Token);
        }
    }

    private static LuaValue Run(LuaClosure function, ExpressionBase x, CancellationToken limit)
    {
        var stack = state.Stack;
        var start = stack.Count;
        var outer = current;
        current = x;
        try
        {
            stack.Push(new LuaValue(x.Object));
            var count = state.RunAsync(function, 1, start, limit).AsTask().GetAwaiter().GetResult();
            return count > 0 ? stack.AsSpan()[start] : LuaValue.Nil;
        }
        finally
        {
            current = outer;
            stack.PopUntil(start);
        }
    }

    private static LuaState Create()
    {
        var state = LuaState.Create();
        state.OpenMathLibrary();
        state.OpenStringLibrary();
        var strings = state.Environment["string"].Read<LuaTable>();
        strings["rep"] = LuaValue.Nil;
        strings["dump"] = LuaValue.Nil;
        var mathematics = state.Environment["math"].Read<LuaTable>();
        mathematics["randomseed"] = LuaValue.Nil;
        mathematics["random"] = new LuaFunction("random", static (call, _) => new ValueTask<int>(call.Return(DrawRandom(call))));
        return state;
    }

    /// <summary>
    /// Returns a random number to a formula that calls math.random. The arguments are the same as in Lua. Formulas of a fight get the fight's own
    /// random numbers, so that the fight can be repeated exactly.
    /// </summary>
    private static double DrawRandom(LuaFunctionExecutionContext call)
    {
        const int Steps = 1 << 30;
        if (call.ArgumentCount == 0)
            return current!.DrawRandom(0, Steps) / (double)Steps;
        var min = call.ArgumentCount > 1 ? call.GetArgument<int>(0) : 1;
        var max = call.GetArgument<int>(call.ArgumentCount > 1 ? 1 : 0);
        return current!.DrawRandom(min, checked(max + 1));
    }
}
