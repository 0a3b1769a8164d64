using Lua;
using Lua.Runtime;
using Lua.Standard;

namespace Hufu.Tables;

/// <summary>
/// The interpreter of formula cells. It has mathematics and texts, no files, no loading of code, and nothing of the
/// scripts' own interpreter. One lock keeps it whole when the local servers evaluate beside the client.
/// </summary>
internal static class FormulaState
{
    private static readonly TimeSpan s_limit = TimeSpan.FromMilliseconds(200);
    private static readonly Lock s_lock = new();
    private static readonly LuaState s_state = Create();
    private static ExpressionBase? s_current;

    public static LuaClosure Compile(string code, string name)
    {
        lock (s_lock)
            return s_state.Load(code, name, s_state.Environment);
    }

    public static LuaValue Run(LuaClosure function, ExpressionBase x, bool canLoop)
    {
        lock (s_lock)
        {
            if (!canLoop)
                return Run(function, x, CancellationToken.None);
            using var limit = new CancellationTokenSource(s_limit);
            return Run(function, x, limit.Token);
        }
    }

    private static LuaValue Run(LuaClosure function, ExpressionBase x, CancellationToken limit)
    {
        var stack = s_state.Stack;
        var start = stack.Count;
        var outer = s_current;
        s_current = x;
        try
        {
            stack.Push(new LuaValue(x.Object));
            var count = s_state.RunAsync(function, 1, start, limit).GetAwaiter().GetResult();
            return count > 0 ? stack.AsSpan()[start] : LuaValue.Nil;
        }
        finally
        {
            s_current = outer;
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

    /// <summary>The three forms of math.random, drawn by the caller's generator.</summary>
    private static double DrawRandom(LuaFunctionExecutionContext call)
    {
        const int Steps = 1 << 30;
        if (call.ArgumentCount == 0)
            return s_current!.DrawRandom(0, Steps) / (double)Steps;
        var min = call.ArgumentCount > 1 ? call.GetArgument<int>(0) : 1;
        var max = call.GetArgument<int>(call.ArgumentCount > 1 ? 1 : 0);
        return s_current!.DrawRandom(min, checked(max + 1));
    }
}
