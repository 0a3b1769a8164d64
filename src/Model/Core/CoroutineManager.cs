namespace Hufu.Game.Core;

/// <summary>
/// Host of long tasks that belong to no page and outlive their scene. The way back to the login screen stops all of them at once,
/// which is why <see cref="GameApp"/> has a host of its own.
/// </summary>
public sealed class CoroutineManager : GoSingleton2<CoroutineManager>
{
    protected override void _init() => Node.SurviveSceneLoads();
}
