using Hufu.Engine;
using Hufu.Game.Teams;

namespace Hufu.Game.World;

/// <summary>The steps that set up a loaded world. Each step depends on those before it.</summary>
public static class WorldScene
{
    private const int StartLevel = 1;

    /// <summary>Builds the roads. Call this as soon as the scene is loaded.</summary>
    public static void Prepare() => WorldPathManager.Instance!.LoadWorldPath();

    /// <summary>Adds everything that the models contain.</summary>
    public static void Fill()
    {
        WorldMonsterManager.Instance!.LoadWorldMonster();
        WorldResourceManager.Instance!.LoadWorldResource();
        WorldForceAreaManager.Instance!.InitForceAreas();
        WorldManager.Instance!.Init();
        WorldWarTeamManager.Instance!.LoadWorldWarTeam();
        WorldMenuSwitchManager.Initialize();
    }

    /// <summary>Switches to the new models after a reconnect.</summary>
    public static void Refresh()
    {
        WorldMonsterManager.Instance!.LoadWorldMonster();
        WorldResourceManager.Instance!.LoadWorldResource();
        WorldWarTeamManager.Instance!.LoadWorldWarTeam();
        WorldStrangers.Instance!.Begin();
        WorldForceAreaManager.Instance!.Listen();
        WorldManager.Instance!.Listen();
        WorldNamePanel.Instance!.Listen();
        WorldManager.Player?.Remind();
        ForceResourceNotification.Instance.init();
    }

    /// <summary>Points the camera at the player's figure and starts to show terrain.</summary>
    public static void Look()
    {
        WorldCameraController.Instance!.init(WorldManager.Player!.Position, StartLevel);
        TerrainStreamManager.Instance.start();
    }

    /// <summary>Cleans up. Call this before the scene is left.</summary>
    public static IEnumerator<Wait> Leave()
    {
        WorldManager.Instance?.Release();
        yield return Wait.For(TerrainStreamManager.Instance.end());
    }
}
