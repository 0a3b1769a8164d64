namespace Hufu.Tables;

/// <summary>
/// Used to evaluate the formulas that select the members of arena teams. This class has no members, because these formulas contain no variables.
/// </summary>
public sealed class RobotFilterExpressionData : ExpressionBase;
