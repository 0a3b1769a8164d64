namespace Hufu.Tables;

/// <summary>Formula context for the probability weight of a slot on the wheel of fortune. It has the same values as equipment.</summary>
public sealed class TurnFunExpressionData : WeaponFunExpressionData;
