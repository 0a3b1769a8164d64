namespace Hufu.Tables;

/// <summary>The values that the formulas for the wheel of fortune can use. They are the same as in the formulas for equipment.</summary>
public sealed class TurnFunExpressionData : WeaponFunExpressionData;
