using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.SiegeField;

/// <summary>Creates and updates the buildings on the field, and lets towers shoot.</summary>
internal sealed class Fortifications(WorldWarSceneController field)
{
    private readonly Stack<WorldWarSceneTowerArrow> quiver = [];
    private bool areNeighboursOrdered;

    public Dictionary<int, WorldWarSceneBuilding> Models { get; } = [];

    public void Update(List<int> blocks)
    {
        areNeighboursOrdered = areNeighboursOrdered || ReorganizeConnection();
        foreach (var id in blocks)
        {
            if (Map.GetBlockById(id) != null)
                Update(War.BuildingStates[id]);
        }

        foreach (var force in field.MyForces.Values)
            force.CheckBuffEffect();
        Menus.sendEvent(Const.UIEvents.EVENT_UPDATE_WORLDWAR_SCENE_HEALTHBAR);
    }

    /// <summary>
    /// Sorts the neighbours of each block of the map by their distance to the nearest spawn point, beginning with the shortest distance. If a force
    /// is beside several enemies, its soldiers strike at the first enemy in this order. If several routes are equally short, this order also decides
    /// which route a force takes.
    /// </summary>
    /// <returns>False if one of the sides has no spawn point yet. The order is then unchanged.</returns>
    private static bool ReorganizeConnection()
    {
        if (SpawnOf(WorldWarSceneForceType.FORCE_1) is not { } first || SpawnOf(WorldWarSceneForceType.FORCE_2) is not { } second)
            return false;
        Map.OrderNeighbours(first.Position, second.Position);
        return true;

        static WorldWarSceneBlock? SpawnOf(WorldWarSceneForceType side) =>
            Map.GetBlockById(War.BuildingStates.Values.FirstOrDefault(state => state.BuildingType == Kind.SPAWNPOINT && state.Occupied == side)?.BlockId ?? 0);
    }

    /// <summary>
    /// Returns the name of a building for messages. If there are similar buildings, the name contains the building's position: left, middle or right.
    /// </summary>
    private string NameOf(WorldWarSceneBuildingState building)
    {
        var name = Util.GetBuildingName(building.BuildingType);
        var flank = FlankOf(Map.GetBlockById(building.BlockId)!);
        var isElsewhereToo = War.BuildingStates.Values.Any(other =>
            other.BuildingType == building.BuildingType && Map.GetBlockById(other.BlockId) is { } block && FlankOf(block) != flank);
        return isElsewhereToo ? Util.Fill("LOC_WORLD_WAR_SCENE_BUILDING_ON_FLANK", name, flank) : name;
    }

    /// <summary>Returns the word for the part of the field where a block is: left, middle or right, as the player sees it.</summary>
    private string FlankOf(WorldWarSceneBlock block)
    {
        var width = Map.CameraZone.Width;
        var toTheRight = (block.Position.X - width / 2) * MathF.Sign(field.CameraController.MainCamera.Right.X);
        if (MathF.Abs(toTheRight) < width / 6)
            return Util._T("LOC_WORLD_WAR_SCENE_MIDDLE");
        return Util._T(toTheRight > 0 ? "LOC_WORLD_WAR_SCENE_RIGHT" : "LOC_WORLD_WAR_SCENE_LEFT");
    }

    /// <summary>
    /// Tells the player if a building has been destroyed or has changed hands, wherever on the field it is. Says nothing about walls and other
    /// obstacles.
    /// </summary>
    private void Announce(WorldWarSceneBuilding building, WorldWarSceneBuildingState state)
    {
        var isOwn = state.Occupied == MySide;
        var hasFallen = state.IsDestroyed && !building.IsRuined;
        var isTaken = state.Occupied != building.ForceType;
        var key = (hasFallen, isTaken, isOwn) switch
        {
            (true, _, true) => "LOC_WORLD_WAR_SCENE_MY_BUILDING_DESTROYED",
            (true, _, false) => "LOC_WORLD_WAR_SCENE_OPPONENT_BUILDING_DESTROYED",
            (false, true, true) => "LOC_WORLD_WAR_SCENE_OPPONENT_BUILDING_OCCUPIED",
            (false, true, false) => "LOC_WORLD_WAR_SCENE_MY_BUILDING_OCCUPIED",
            _ => null,
        };
        if (key == null || state.Occupied == WorldWarSceneForceType.FORCE_NONE || state.BuildingType > Kind.CATAPULT)
            return;
        var news = Util.Fill(key, NameOf(state));
        if (isTaken && isOwn && GainFrom(state.BuildingType) is { } gain)
            news += Util._T(gain);
        WorldWarSceneController.Tell(news);
        if (hasFallen)
            Audio.Play(Const.SoundEffect.COLLAPSE);

        // Show no message if a base falls, because the camera then moves to the base and the message would cover it.
        if (state.BuildingType != Kind.BASE && (hasFallen || OwnForceOn(state.BlockId) != null))
            MenuHelper.ShowChatTooFastIndicator(news);
    }

    /// <summary>Returns the key of the text that explains how a building helps the side that holds it; null if it doesn't.</summary>
    private static string? GainFrom(Kind kind) => kind switch
    {
        Kind.BARN => "LOC_UI_SIEGE_GAIN_BARN",
        Kind.BARRACK => "LOC_UI_SIEGE_GAIN_BARRACK",
        Kind.STRONGHOLD => "LOC_UI_SIEGE_GAIN_STRONGHOLD",
        _ => null,
    };

    private void Update(WorldWarSceneBuildingState state)
    {
        if (Models.TryGetValue(state.BlockId, out var building) && building.BuildingType != state.BuildingType)
        {
            Models.Remove(state.BlockId);
            building.Fade(isFadingOut: true, building.Node.Destroy);
            building = null;
        }

        building ??= CreateBuilding(state);
        if (building == null)
            return;
        Announce(building, state);
        building.Follow(state);
        if (state is { BuildingType: Kind.TOWER, IsDestroyed: false } && field.IsLoadingDone)
            Shoot(building, state);
        Menus.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_SCENE_UPDATE_BUILDING, new Const.WorldWarBuildingData(state));
    }

    private WorldWarSceneBuilding? CreateBuilding(WorldWarSceneBuildingState state)
    {
        if (WorldWarSceneBuilding.Create(state, field.BuildingNode) is not { } building)
            return null;
        Models[state.BlockId] = building;

        // Fade in walls that are built during the siege. Walls that already exist when the siege is loaded are visible at once.
        if (field.IsLoadingDone && WorldWarSceneController.IsBuildingBarrier(state.BuildingType))
            building.Fade(isFadingOut: false);
        Menus.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_SCENE_INIT_BUILDING, new Const.WorldWarBuildingData(state));
        return building;
    }

    private void Shoot(WorldWarSceneBuilding tower, WorldWarSceneBuildingState state)
    {
        for (var shot = 0; shot < state.BlockIds.Count; shot++)
        {
            if (Map.GetBlockById(state.BlockIds[shot]) is not { } block)
                continue;
            if (!quiver.TryPop(out var arrow))
                arrow = Templates.Mark("WorldWarSceneTowerArrow", field.Node).Add(new WorldWarSceneTowerArrow { Landed = ArrowHit });
            arrow.Shoot(tower.SpecialPosition.Position, block, state.Effects[shot]);
        }
    }

    private void ArrowHit(WorldWarSceneTowerArrow arrow)
    {
        field.BlockPanel.CreateDamage(arrow.Block, arrow.Damage);
        EffectPool.Play(Templates.Folder + "ArrowHit", field.BuildingNode, arrow.Block.Position);
        arrow.Node.Active = false;
        quiver.Push(arrow);
    }
}
