namespace Hufu.Tables;

/// <summary>The context of a city's yearly sums; it offers only what every context does.</summary>
public sealed class CityUpdateExpressionData : ExpressionBase;
