namespace Hufu.Game.Core;

/// <summary>Holds interface nodes that stay when the scene changes. The siege screen moves it out of sight.</summary>
public sealed class GlobalUIHolder : GoSingleton<GlobalUIHolder>
{
    protected override void _init() => Node.SurviveSceneLoads();
}
