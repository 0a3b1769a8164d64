namespace Hufu.Tables;

/// <summary>The weight of a slot on the wheel, from the same figures as equipment.</summary>
public sealed class TurnFunExpressionData : WeaponFunExpressionData;
