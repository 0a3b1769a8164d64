using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.Pages.Siege;

/// <summary>The bars above the buildings of a siege and above the player's forces.</summary>
public sealed class WorldWarSceneHealthBarUI : MenuPanel
{
    public WorldWarSceneHealthBarBuilding BuildingTemplate;
    public WorldWarSceneHealthBarMyForce MyForceTemplate;

    private readonly Dictionary<int, WorldWarSceneHealthBarBuilding> mBuildings = [];
    private readonly Dictionary<int, WorldWarSceneHealthBarMyForce> mMyforces = [];

    public static bool IsShowHealthBar(Kind kind) => kind is Kind.BASE or Kind.STRONGHOLD or Kind.BARN or Kind.BARRACK or Kind.TOWER or Kind.CATAPULT;

    public WorldWarSceneHealthBarBuilding? OverBuilding(int block) => mBuildings.GetValueOrDefault(block);

    public WorldWarSceneHealthBarMyForce? OverForce(int uid) => mMyforces.GetValueOrDefault(uid);

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_UPDATE_WORLDWAR_SCENE_HEALTHBAR, UpdateBars);
        UpdateBars();
    }

    /// <summary>
    /// Updates the bars of all buildings and of the player's forces. Hides the bars of forces on the same block as the selected force, because the
    /// page for giving orders shows the same information.
    /// </summary>
    private void UpdateBars()
    {
        foreach (var (block, building) in War.BuildingStates)
        {
            if (!mBuildings.TryGetValue(block, out var bar) && IsShowHealthBar(building.BuildingType))
                bar = mBuildings[block] = BuildingTemplate.Copy();
            bar?.UpdateUI(building);
        }

        foreach (var (uid, force) in War.MyForces)
        {
            if (!mMyforces.TryGetValue(uid, out var bar))
                (bar = mMyforces[uid] = MyForceTemplate.Copy()).InitUI(force);
            bar.Node.Active = force.CurrentBlock != SelectedForce?.CurrentBlock;
            bar.Crowd(isShared: War.MyForces.Values.Count(other => other.CurrentBlock == force.CurrentBlock) > 1);
        }
    }
}
