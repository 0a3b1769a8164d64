namespace Hufu.Tables;

/// <summary>Formula context for the members of arena teams. It has no values of its own.</summary>
public sealed class RobotFilterExpressionData : ExpressionBase;
