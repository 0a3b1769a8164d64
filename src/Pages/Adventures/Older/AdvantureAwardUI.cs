using Hufu.Engine;

namespace Hufu.Pages.Adventures;

/// <summary>Shows the gold or experience that the player has earned with an adventure. Only for adventures on old servers.</summary>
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
