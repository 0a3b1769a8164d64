/*
 * Fills one side's half of the war page from a WarSide: result tags, names, troop and supply
 * figures, stores and health bars. The public Show writes the plain values itself, passes the
 * barrack and the barn to its private overload, and leaves the portrait to ShowLeader. No side is
 * remembered between calls, so a new widget must be set on each call or it keeps showing the
 * previous side.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Wars;

/// <summary>One side of a war on the war's page.</summary>
public sealed class WarSidePanel : Component
{
    private const string Unknown = "?";

    public Node WinTag;
    public Node LoseTag;
    public HeroPainting HeroPaint;
    public Sprite Seal;
    public Sprite BattleTag;
    public Label RoleName;
    public Label LeaderName;
    public Label CityName;
    public Label PlayerNum;
    public Label TeamNum;
    public Label RemainProvisions;
    public Label RemainSoldiers;
    public Label BarrackNum;
    public Label BarnNum;
    public Node BarrackTaken;
    public Node BarnTaken;
    public WarBuildingBar BaseHp;
    public WarBuildingBar LeftTowerHp;
    public WarBuildingBar RightTowerHp;
    public WarBuildingBar TowerHp;

    public void Show(WarSide side)
    {
        // While HasWon is null, both comparisons are false and neither tag shows.
        WinTag.Active = side.HasWon == true;
        LoseTag.Active = side.HasWon == false;
        BattleTag.SpriteName = side.IsAttacker ? "WorldWarStartUI_AttackTag" : "WorldWarStartUI_DefenseTag";
        RoleName.Text = Util._T(side.IsAttacker ? "LOC_WAR_ATTACKER" : "LOC_WAR_DEFENDER");
        CityName.Text = WarNames.City(side.City);
        Seal.SpriteName = ForceLook.Seal(side.Force);
        PlayerNum.SetNumber(side.Players);
        TeamNum.SetNumber(side.Teams);
        RemainProvisions.Text = Util.GetNumber(side.Provisions);
        RemainSoldiers.Text = Util.GetNumber(side.Soldiers);
        Show(side.Barrack, BarrackNum, BarrackTaken);
        Show(side.Barn, BarnNum, BarnTaken);
        BaseHp.Show(side.Base, side.FullHealth(WorldWarSceneBuildingType.BASE));
        // Towers are matched to bars by place. With two towers, the left and right bars get them
        // and TowerHp gets null.
        foreach (var (place, bar) in ((WarBuildingBar[])[LeftTowerHp, RightTowerHp, TowerHp]).Index())
            bar.Show(place < side.Towers.Count ? side.Towers[place] : null, side.FullHealth(WorldWarSceneBuildingType.TOWER));
        ShowLeader(side);
    }

    /// <summary>
    /// A missing store shows "?" instead of 0, because an unknown stock differs from an empty one,
    /// and its taken mark stays hidden.
    /// </summary>
    private static void Show(WarSide.Store? store, Label stock, Node taken)
    {
        stock.Text = store is { } known ? Util.GetNumber(known.Stock) : Unknown;
        taken.Active = store is { IsTaken: true };
    }

    /// <summary>
    /// Shows the portrait and the name of the leader of the side's country. A side without a country has no leader. The panel then shows the leader
    /// of a country that players can't join, so that the portrait isn't empty.
    /// </summary>
    private void ShowLeader(WarSide side)
    {
        var countries = ForceForceTable.Instance.filter(static _ => true);
        // The final fallback is the first row, so the table must have at least one.
        var country = countries.Find(row => row.ID == side.Force) ?? countries.FindLast(static row => !row.CanChoose) ?? countries[0];
        HeroPaint.Show(country.Leader);
        LeaderName.Text = Util.sGetHeroNameByClass(country.Leader);
    }
}
