namespace Hufu.SiegeField;

/// <summary>What every piece of the field reads: the siege as the server has told it, and the pages over it.</summary>
public static class Present
{
    public static LocalWorldWarSceneData War => WorldData.Instance.WorldWarScene;

    public static WorldWarSceneForceType MySide => War.WorldWarSceneForceType;

    public static bool IsMiniWar => War.WorldWarSceneType == WorldWarSceneType.MINI_WORLD_WAR;

    public static WorldWarScenePath Map => WorldWarScenePath.Instance!;

    public static MenuManager Menus => MenuManager.Instance;

    /// <summary>Who only watches does so from the defender's end, and in his colors.</summary>
    public static bool IsFriend(WorldWarSceneForceType side) => side == (War.IsAttackForce ? WorldWarSceneForceType.FORCE_1 : WorldWarSceneForceType.FORCE_2);

    /// <summary>The player's force on a block; of several the last.</summary>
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

    /// <summary>A force of the player's stands on a neighbouring block.</summary>
    public static bool IsBesideOwn(int block) => Map.BlockConnection[block].Exists(static beside => OwnForceOn(beside) != null);

    /// <summary>The hero who leads a team of the player's; a legion has none.</summary>
    public static LocalHeroData? LeaderOf(WorldWarSceneMyForce force)
    {
        if (force.IsLegion)
            return null;
        var teams = IsMiniWar ? Player.MiniWorldWarTeam : Player.TeamSetting;
        return teams.ElementAtOrDefault((int)force.LegionIdOrTeamPos)?.Leader;
    }

    /// <summary>The side of the forces on a block, or else of its building. Walls, ruins and other things in the way hold nothing.</summary>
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
