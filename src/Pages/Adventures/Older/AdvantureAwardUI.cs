using Hufu.Engine;

namespace Hufu.Pages.Adventures;

/// <summary>The gold or experience that the player earns with one attempt at an adventure of the older kind (<c>AdvantureData</c>).</summary>
public sealed class AdvantureAwardUI : Component
{
    public Node Gold;
    public Node Exp;
    public Label Value;

    public enum Type
    {
        GOLD,
        EXP,
    }

    public void init(Type type, int value)
    {
        Gold.Active = type == Type.GOLD;
        Exp.Active = type == Type.EXP;
        Value.SetNumber(value);
    }
}
