namespace Hufu.Tables;

/// <summary>Provides the values for formulas about forging, strengthening and recasting a piece of equipment.</summary>
public class WeaponFunExpressionData : ExpressionBase
{
    public float talent { get; set; }

    public int strengthen { get; set; }

    public float qualityvalue { get; set; }

    public int star { get; set; }

    public float svalue { get; set; }

    public float dvalue { get; set; }

    public float section { get; set; }
}
