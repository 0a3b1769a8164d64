namespace Hufu.Tables;

/// <summary>For formulas that calculate the yearly changes of a city. They need no values.</summary>
public sealed class CityUpdateExpressionData : ExpressionBase;
