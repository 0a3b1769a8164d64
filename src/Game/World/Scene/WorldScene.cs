using Hufu.Engine;
using Hufu.Game.Teams;

namespace Hufu.Game.World;

/// <summary>The steps in which a loaded world comes to life, for whoever loads it. Each builds on those before it.</summary>
public static class WorldScene
{
    private const int StartLevel = 1;

    /// <summary>Builds the roads, as soon as the scene is there.</summary>
    public static void Prepare() => WorldPathManager.Instance!.LoadWorldPath();

    /// <summary>Puts in what the models know.</summary>
    public static void Fill()
    {
        WorldMonsterManager.Instance!.LoadWorldMonster();
        WorldResourceManager.Instance!.LoadWorldResource();
        WorldForceAreaManager.Instance!.InitForceAreas();
        WorldManager.Instance!.Init();
        WorldWarTeamManager.Instance!.LoadWorldWarTeam();
        WorldMenuSwitchManager.Initialize();
    }

    /// <summary>Follows the new models after a lost connection has come back.</summary>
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

    /// <summary>Looks at the player's figure and begins to show land.</summary>
    public static void Look()
    {
        WorldCameraController.Instance!.init(WorldManager.Player!.Position, StartLevel);
        TerrainStreamManager.Instance.start();
    }

    /// <summary>Before the scene is left.</summary>
    public static IEnumerator<Wait> Leave()
    {
        WorldManager.Instance?.Release();
        yield return Wait.For(TerrainStreamManager.Instance.end());
    }
}
