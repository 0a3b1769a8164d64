namespace Hufu.Game.Core;

/// <summary>Keeps parts of the interface when the scene changes. At present, no scene uses this component.</summary>
public sealed class GlobalUIHolder : GoSingleton<GlobalUIHolder>
{
    protected override void _init() => Node.SurviveSceneLoads();
}
