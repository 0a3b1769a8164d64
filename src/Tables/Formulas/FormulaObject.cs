using Lua;

namespace Hufu.Tables;

/// <summary>An object of the program as formulas see it.</summary>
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
