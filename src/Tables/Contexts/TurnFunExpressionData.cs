namespace Hufu.Tables;

/// <summary>
/// Provides the values for formulas that calculate how likely each slot on the wheel of fortune is. These formulas can use the same values as the
/// formulas for equipment.
/// </summary>
public sealed class TurnFunExpressionData : WeaponFunExpressionData;
