namespace Hufu.Game.Core;

/// <summary>
/// Runs long tasks that belong to no page and continue when the scene changes. If the player has to return to the login screen while a scene is
/// loading, for example after a lost connection, these tasks are stopped. For a task that must not be stopped, use <see
/// cref="GameApp.StartCoroutine"/> instead.
/// </summary>
public sealed class CoroutineManager : GoSingleton2<CoroutineManager>
{
    protected override void _init() => Node.SurviveSceneLoads();
}
