using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.Pages.Siege;

/// <summary>Describes a block of the siege's map: the health or stock of its building, and the number of teams on it.</summary>
public sealed class SiegeBuildingInfo : Component
{
    public Label InfoTitle;
    public Sprite InfoTitleBg;
    public Label HpTitle;
    public Label HpNum;
    public ProgressBar HpPro;
    public Label TeamNum;

    /// <summary>
    /// The line with the number of teams on the block. The line moves up if the block has no building, and is hidden if the block has no teams.
    /// </summary>
    public Node Forces;

    public Sprite Ground;

    public void InitBuildingInfo(int blockId)
    {
        const float FullHeight = 200, BarRoom = 72, ForcesRoom = 58;
        var block = War.GetBlockState(blockId);
        var teams = block?.TeamNumber ?? 0;
        var building = War.GetBuildingState(blockId) is { } state && IsShowBuildingInfo(state.BuildingType) ? state : null;
        if (!(Node.Active = building != null || teams > 0))
            return;

        var side = building?.Occupied ?? block!.Occupied;
        var saved = building == null ? BarRoom : 0;
        InfoTitleBg.SpriteName = BarOf(side);
        HpPro.Node.Active = building != null;
        Forces.Active = teams > 0;
        Ground.Height = FullHeight - saved - (teams > 0 ? 0 : ForcesRoom);
        Forces.LocalPosition = new Vector3(0, saved, 0);
        TeamNum.SetNumber(teams);
        if (building == null)
        {
            InfoTitle.Text = Util._T(IsFriend(side) ? "LOC_UI_BATTLERESULTINFOPAGE_MY_TROOP" : "LOC_UI_BATTLERESULTINFOPAGE_ENEMY_TROOP");
            return;
        }

        var name = InfoTitle.Text = Util.GetBuildingName(building.BuildingType);
        HpTitle.Text = building.IsStore ? Util.Fill("LOC_UI_FONT_SANS_CAMP_LEVEL_UP_RESULT_TWO", name) : name + Util._T("LOC_UI_FONT_10755");
        building.Show(HpPro, HpNum);
    }

    private static bool IsShowBuildingInfo(Kind kind) =>
        kind is not (Kind.NONE or Kind.SPAWNPOINT or Kind.BARRIER_TREE_1 or Kind.WOOD_GATE_OPEN or Kind.STONE_GATE_OPEN);
}
