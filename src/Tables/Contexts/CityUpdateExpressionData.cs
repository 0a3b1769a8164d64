namespace Hufu.Tables;

/// <summary>Formula context for the yearly calculations of a city. It has no values of its own.</summary>
public sealed class CityUpdateExpressionData : ExpressionBase;
