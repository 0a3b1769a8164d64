/*
 * Copies a hero's current values into labels in one pass and keeps no reference to the hero, so
 * Show must run again after the hero changes.
 */
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Tables;
using static Hufu.Game.State.FourPropertiesType;

namespace Hufu.Game.Heroes;

/// <summary>Shows all attributes and battle values of a hero in one table.</summary>
public sealed class RadarChartPropertyInfo : Component
{
    public Node? ReturnButton;
    public Label BaseStrengthLabel;
    public Label BaseLeadershipLabel;
    public Label BaseWisdomLabel;
    public Label BaseCharmLabel;
    public Label BaseLuckLabel;
    public Label Max_HP;
    public Label Max_Attack;
    public Label Max_Soilders;
    public Label Max_Resist;
    public Label Max_TacticsAttack;
    public Label Max_TacticsResist;
    public Label Max_GongCheng;
    public Label Max_Speed;

    public void Show(LocalHeroData hero)
    {
        BaseStrengthLabel.Text = $"{hero.Strength}";
        BaseLeadershipLabel.Text = $"{hero.Leadership}";
        BaseWisdomLabel.Text = $"{hero.Wisdom}";
        BaseCharmLabel.Text = $"{hero.Charm}";
        BaseLuckLabel.Text = $"{hero.Luck}";
        Max_HP.Text = $"{hero.ShownValue(TYPE_HEALTH)}";
        Max_Attack.Text = $"{hero.ShownValue(TYPE_ATTACK)}";
        // ShownValue divides the soldiers' total health by Const.SoldierToHealth, so this is a
        // head count; the other types pass through undivided.
        Max_Soilders.Text = $"{hero.ShownValue(TYPE_SOLDIERS)}";
        // Resistances are percentages, so they are read directly from the buff data with at most
        // one decimal: 12.5 gives "12.5%" and 12 gives "12%".
        Max_Resist.Text = $"{hero.localBuffData.GetResistance(TYPE_RESIST):0.#}%";
        Max_TacticsAttack.Text = $"{hero.ShownValue(TYPE_TACTICS_ATTACK)}";
        Max_TacticsResist.Text = $"{hero.localBuffData.GetResistance(TYPE_TACTICS_RESIST):0.#}%";
        Max_GongCheng.Text = $"{hero.ShownValue(TYPE_GONGCHENG)}";
        // Speed belongs to the hero's soldier type, not to the hero, and shows as zero if the
        // table has no row for that type.
        Max_Speed.Text = $"{SoldierSoldierTable.Instance.findByType(hero.BaseHeroData.SoldierType)?.Speed ?? 0:0.00}";
    }
}
