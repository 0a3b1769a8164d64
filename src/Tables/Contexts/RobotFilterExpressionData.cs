namespace Hufu.Tables;

/// <summary>For formulas that select the members of arena teams. They need no values.</summary>
public sealed class RobotFilterExpressionData : ExpressionBase;
