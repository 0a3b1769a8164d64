using Hufu.Engine;
using Hufu.Game.Teams;

namespace Hufu.Game.World;

/// <summary>
/// Sets up the world after its scene was loaded. Call <see cref="Prepare"/>, <see cref="Fill"/> and <see cref="Look"/> in this order.
/// </summary>
public static class WorldScene
{
    private const int StartLevel = 1;

    /// <summary>Loads the roads. Call this as soon as the scene is loaded.</summary>
    public static void Prepare() => WorldPathManager.Instance!.LoadWorldPath();

    /// <summary>
    /// Creates the objects on the map, such as cities, monsters and teams. Their data comes from <see cref="PlayerData"/> and <see
    /// cref="WorldData"/>.
    /// </summary>
    public static void Fill()
    {
        WorldMonsterManager.Instance!.LoadWorldMonster();
        WorldResourceManager.Instance!.LoadWorldResource();
        WorldForceAreaManager.Instance!.InitForceAreas();
        WorldManager.Instance!.Init();
        WorldWarTeamManager.Instance!.LoadWorldWarTeam();
        WorldMenuSwitchManager.Initialize();
    }

    /// <summary>Updates the world after a reconnect, which replaces <see cref="PlayerData"/> and <see cref="WorldData"/>.</summary>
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

    /// <summary>Points the camera at the player's figure and starts to load the terrain around it.</summary>
    public static void Look()
    {
        WorldCameraController.Instance!.init(WorldManager.Player!.Position, StartLevel);
        TerrainStreamManager.Instance.start();
    }

    /// <summary>Call this before the scene is left. Ends subscriptions and unloads the terrain.</summary>
    public static IEnumerator<Wait> Leave()
    {
        WorldManager.Instance?.Release();
        yield return Wait.For(TerrainStreamManager.Instance.end());
    }
}
