namespace Hufu.Game.Core;

/// <summary>
/// Marks the parent node of interface parts that stay when the scene changes. While the siege screen is open, this node is moved out of sight. The
/// game's own scenes contain no such node.
/// </summary>
public sealed class GlobalUIHolder : GoSingleton<GlobalUIHolder>
{
    protected override void _init() => Node.SurviveSceneLoads();
}
