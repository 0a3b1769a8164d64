namespace Hufu.SiegeField;

/// <summary>Shortcuts to the state of the current siege, its map and the page manager, for all classes of the siege.</summary>
public static class Present
{
    public static LocalWorldWarSceneData War => WorldData.Instance.WorldWarScene;

    public static WorldWarSceneForceType MySide => War.WorldWarSceneForceType;

    public static bool IsMiniWar => War.WorldWarSceneType == WorldWarSceneType.MINI_WORLD_WAR;

    public static WorldWarScenePath Map => WorldWarScenePath.Instance!;

    public static MenuManager Menus => MenuManager.Instance;

    /// <summary>
    /// Returns whether a side is shown as the player's own side. If the player belongs to neither side, the defender is shown as their own side.
    /// </summary>
    public static bool IsFriend(WorldWarSceneForceType side) => side == (War.IsAttackForce ? WorldWarSceneForceType.FORCE_1 : WorldWarSceneForceType.FORCE_2);

    /// <summary>Returns the player's force on a block; null if there is none. If there are several, returns the last one.</summary>
    public static WorldWarSceneMyForce? OwnForceOn(int block)
    {
        WorldWarSceneMyForce? last = null;
        foreach (var force in War.MyForces.Values)
        {
            if (force.CurrentBlock == block)
                last = force;
        }

        return last;
    }

    /// <summary>Returns whether one of the player's forces is on a neighbouring block.</summary>
    public static bool IsBesideOwn(int block) => Map.BlockConnection[block].Exists(static beside => OwnForceOn(beside) != null);

    /// <summary>
    /// Returns the hero who leads one of the player's troops. Null for a legion (several teams that march together), because a legion has no leader.
    /// </summary>
    public static LocalHeroData? LeaderOf(WorldWarSceneMyForce force)
    {
        if (force.IsLegion)
            return null;
        var teams = IsMiniWar ? Player.MiniWorldWarTeam : Player.TeamSetting;
        return teams.ElementAtOrDefault((int)force.LegionIdOrTeamPos)?.Leader;
    }

    /// <summary>
    /// Returns which side holds a block: the side of the forces on it or, if there are none, the side of its building. Nobody holds walls, ruins and
    /// other obstacles.
    /// </summary>
    public static WorldWarSceneForceType HolderOf(int block)
    {
        if (War.GetBlockState(block) is { TeamNumber: > 0 } state)
            return state.Occupied;
        return War.GetBuildingState(block) is { IsDestroyed: false, BuildingType: > WorldWarSceneBuildingType.NONE and <= WorldWarSceneBuildingType.CATAPULT } building
            ? building.Occupied
            : WorldWarSceneForceType.FORCE_NONE;
    }

    public static bool HasEnemies(int block) => War.GetBlockState(block) is { TeamNumber: > 0 } state && state.Occupied != MySide;

    public static WorldWarSceneBuildingType BuildingOn(int block) => War.GetBuildingState(block)?.BuildingType ?? WorldWarSceneBuildingType.NONE;
}
