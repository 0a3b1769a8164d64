namespace Hufu.Game.Core;

/// <summary>
/// Runs long tasks that belong to no page and continue when the scene changes. Returning to the login screen stops all of them at once; tasks that
/// must continue even then run on <see cref="GameApp"/>.
/// </summary>
public sealed class CoroutineManager : GoSingleton2<CoroutineManager>
{
    protected override void _init() => Node.SurviveSceneLoads();
}
