namespace Hufu.Tables;

/// <summary>The variables of the formulas that select the members of arena teams. Empty, because these formulas use no variables.</summary>
public sealed class RobotFilterExpressionData : ExpressionBase;
