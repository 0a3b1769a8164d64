using Lua;
using Lua.Runtime;

namespace Hufu.Tables;

/// <summary>
/// A formula from a table cell. If the formula can't be compiled, its value is 0 or false. If an error occurs during the calculation, an exception is
/// thrown.
/// </summary>
internal sealed class Formula(string text, string file, int row, int column)
{
    private LuaClosure? function;
    private bool isCompiled;

    /// <summary>
    /// Whether the expression needs a time limit, because it may contain an endless loop. Only expressions with a function can contain loops.
    /// </summary>
    public bool CanLoop { get; } = text.Contains("function", StringComparison.Ordinal);

    public double Evaluate(ExpressionBase x)
    {
        var value = Run(x);
        if (value.TryRead<double>(out var number))
            return number;
        return value.TryRead<bool>(out var truth) && truth ? 1 : 0;
    }

    public bool Test(ExpressionBase x) => Run(x).ToBoolean();

    public string? FindFault()
    {
        try
        {
            Compile();
            return null;
        }
        catch (Exception error) when (error is LuaCompileException or LuaParseException)
        {
            return error.Message;
        }
    }

    private LuaValue Run(ExpressionBase x)
    {
        if (!isCompiled)
            CompileOnce();
        return function is null ? LuaValue.Nil : FormulaState.Run(function, x, CanLoop);
    }

    private void CompileOnce()
    {
        isCompiled = true;
        try
        {
            function = Compile();
        }
        catch (Exception error) when (error is LuaCompileException or LuaParseException)
        {
            ConfigDataUtil.Warn($"to delegate fail\n{error}\n{text}");
        }
    }

    private LuaClosure Compile() => FormulaState.Compile($"local x = ...; return {text};", $"{file}({row},{column})");
}
