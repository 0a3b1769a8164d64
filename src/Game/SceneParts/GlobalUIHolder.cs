namespace Hufu.Game.Core;

/// <summary>
/// Keeps its node, with all interface parts inside, when the scene changes. While the siege screen is open, the node is moved out of sight. At
/// present, no scene of the game uses this component.
/// </summary>
public sealed class GlobalUIHolder : GoSingleton<GlobalUIHolder>
{
    protected override void _init() => Node.SurviveSceneLoads();
}
