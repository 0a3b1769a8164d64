namespace Hufu.Game.Core;

/// <summary>
/// Runs long tasks that belong to no page and continue when the scene changes. They stop when the player returns to the login screen. Tasks that must
/// continue even then run on <see cref="GameApp"/>.
/// </summary>
public sealed class CoroutineManager : GoSingleton2<CoroutineManager>
{
    protected override void _init() => Node.SurviveSceneLoads();
}
