namespace Hufu.Tables;

/// <summary>The context of the members of arena teams; it offers only what every context does.</summary>
public sealed class RobotFilterExpressionData : ExpressionBase;
