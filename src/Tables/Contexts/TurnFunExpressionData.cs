namespace Hufu.Tables;

/// <summary>
/// Provides the values for formulas that calculate how likely a slot on the wheel of fortune is. They are the same values as for equipment.
/// </summary>
public sealed class TurnFunExpressionData : WeaponFunExpressionData;
