/*
 * Pairs an object with the FormulaType of its runtime class, whose shared metatable answers the
 * lookups that a formula makes on this wrapper.
 */
using Lua;

namespace Hufu.Tables;

/// <summary>Wraps an object so that formulas can read it.</summary>
internal sealed class FormulaObject(object target) : ILuaUserData
{
    private readonly FormulaType type = FormulaType.Of(target.GetType());

    public object Target => target;

    public LuaTable? Metatable
    {
        get => type.Metatable;
        set => throw new InvalidOperationException("Formulas cannot change the objects they are given.");
    }

    public Span<LuaValue> UserValues => default;
}
