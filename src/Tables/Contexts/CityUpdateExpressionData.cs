namespace Hufu.Tables;

/// <summary>
/// Passed to the formulas that calculate the yearly changes of a city. It has no members, because these formulas don't read any values from the game.
/// </summary>
public sealed class CityUpdateExpressionData : ExpressionBase;
