/*
 * Fills one side's panel from the shared War state. Init must come first: it fixes the side and
 * clears hasLeader. The screen then calls SetBattleInfo repeatedly, which refreshes the numbers
 * and stores each time but runs ShowLeader only once, as soon as the war's record is available.
 */
namespace Hufu.Pages.Siege;

/// <summary>Information about one side at the top of the screen: its leader and its remaining strength.</summary>
public sealed class SiegeSideInfo : Component
{
    /// <summary>The tutorial highlights this area.</summary>
    public Node Figures;

    public Node InfoRoot;
    public Label TeamNum;
    public Label BarnNum;
    public Label BarnStorage;
    public Label BarrackNum;
    public Label BarrackStorage;
    public Label Soldiers;
    public Label Provisions;
    public Image HeroPaint;
    public Sprite Seal;
    public Sprite BattleTag;
    public Label LeaderName;
    public Label CityName;

    private bool isAttacker;
    /// <summary>
    /// Becomes true once the war's record has been found, even if that record leads to no portrait.
    /// </summary>
    private bool hasLeader;

    public void Init(bool attacks)
    {
        isAttacker = attacks;
        hasLeader = false;
        // Keeps a portrait from an earlier siege out of sight until ShowLeader runs.
        HeroPaint.Enabled = false;
        InfoRoot.Active = !IsMiniWar;
        BattleTag.SpriteName = attacks ? "WorlWarStartUI_AttackTag" : "WorlWarStartUI_DefenseTag";
    }

    public void SetBattleInfo()
    {
        // The record can be null at first; each later refresh tries again until it is there.
        if (!hasLeader && WorldData.Instance.GetWorldWar(War.WorldWarId) is { } war)
        {
            var force = isAttacker ? war.Force1 : war.Force2;
            var city = isAttacker ? war.City1 : war.City2;
            ShowLeader(force, city);
        }

        TeamNum.SetNumber(isAttacker ? War.Force1AgentsNumber : War.Force2AgentsNumber);
        Soldiers.SetNumber(isAttacker ? War.Force1Soldiers : War.Force2Soldiers);
        Provisions.SetNumber(isAttacker ? War.Force1Provisions : War.Force2Provisions);
        ShowStores(WorldWarSceneBuildingType.BARN, BarnNum, BarnStorage);
        ShowStores(WorldWarSceneBuildingType.BARRACK, BarrackNum, BarrackStorage);
    }

    /// <summary>
    /// Shows the portrait of a side's leader, or only the seal if the side has no leader. In a mini war, each level has its own enemy leader.
    /// </summary>
    private void ShowLeader(int force, int city)
    {
        hasLeader = true;
        CityName.Text = Util.CityName(city);
        LeaderName.Text = Game.World.ForceLook.Name(force);
        var level = IsMiniWar && !isAttacker ? RaidPeripheryLevelTable.Instance.findByCopyId(War.CopyId) : null;
        // Only the defender in a mini war can have a level here, and its leader goes first.
        // Otherwise the leader of the force is used. If neither is found, the name of the force
        // set above stays.
        if ((level?.HeroClassID ?? ForceForceTable.Instance.findById(force)?.Leader) is { } lord && HeroHeroClassTable.Instance.findById(lord) is { } leader)
        {
            HeroPaint.Texture = ResourceManager.getHeroIconByPaintId(leader.PaintID);
            LeaderName.Text = Util._T(leader.Name1);
        }

        HeroPaint.Enabled = HeroPaint.Texture != null;
        Seal.SpriteName = Game.World.ForceLook.Seal(force);
    }

    private void ShowStores(WorldWarSceneBuildingType kind, Label number, Label storage)
    {
        var side = isAttacker ? WorldWarSceneForceType.FORCE_1 : WorldWarSceneForceType.FORCE_2;
        var count = 0;
        var stock = 0;
        foreach (var building in War.BuildingStates.Values)
        {
            if (building.Occupied == side && building.BuildingType == kind)
            {
                count++;
                stock += building.CurrentStorage;
            }
        }

        // Sized for the longest possible count, 11 characters, so the text fits and no string is
        // allocated on each refresh.
        Span<char> text = stackalloc char["x2147483647".Length];
        text.TryWrite($"x{count}", out var length);
        number.SetText(text[..length]);
        storage.SetNumber(stock);
    }
}
