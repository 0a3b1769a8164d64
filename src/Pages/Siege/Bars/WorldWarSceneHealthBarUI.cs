using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.Pages.Siege;

/// <summary>The bars that float over the buildings of a siege and over the player's own forces.</summary>
public sealed class WorldWarSceneHealthBarUI : MenuPanel
{
    public WorldWarSceneHealthBarBuilding BuildingTemplate;
    public WorldWarSceneHealthBarMyForce MyForceTemplate;

    private readonly Dictionary<int, WorldWarSceneHealthBarBuilding> mBuildings = [];
    private readonly Dictionary<int, WorldWarSceneHealthBarMyForce> mMyforces = [];

    /// <summary>The bars of buildings that are seen, the nearest first.</summary>
    private readonly List<WorldWarSceneHealthBarBuilding> seen = [];

    public static bool IsShowHealthBar(Kind kind) => kind is Kind.BASE or Kind.STRONGHOLD or Kind.BARN or Kind.BARRACK or Kind.TOWER or Kind.CATAPULT;

    public WorldWarSceneHealthBarBuilding? OverBuilding(int block) => mBuildings.GetValueOrDefault(block);

    public WorldWarSceneHealthBarMyForce? OverForce(int uid) => mMyforces.GetValueOrDefault(uid);

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_UPDATE_WORLDWAR_SCENE_HEALTHBAR, UpdateBars);
        UpdateBars();
    }

    /// <summary>Where two buildings stand close together, the farther one's bar makes room.</summary>
    protected override void OnLateUpdate()
    {
        seen.Clear();
        foreach (var bar in mBuildings.Values)
        {
            if (bar.Node.Active && bar.StandOverBuilding())
                seen.Add(bar);
        }

        seen.Sort(static (one, other) => one.CompareHeight(other));
        for (var farther = 1; farther < seen.Count; farther++)
        {
            for (var nearer = 0; nearer < farther; nearer++)
                seen[nearer].Raise(seen[farther].Background);
        }
    }

    /// <summary>The forces on the block of the selected one are shown by its orders instead.</summary>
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
            var building = OverBuilding(force.CurrentBlock) is { Node.Active: true } standing ? standing : null;
            bar.Stack(CountOn(force.CurrentBlock, belowUid: uid), CountOn(force.CurrentBlock), building);
        }
    }

    private static int CountOn(int block, int belowUid = int.MaxValue)
    {
        var count = 0;
        foreach (var other in War.MyForces.Values)
            count += other.CurrentBlock == block && other.UID < belowUid ? 1 : 0;
        return count;
    }
}
