using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Information about a hero for new players: description, attributes, skills, and the soldier types that the hero's soldiers are strong against.
/// </summary>
public sealed class ChooseFirstHeroInfo : Component
{
    /// <summary>New heroes are weaker than others, so a lower value already reaches the edge of the chart.</summary>
    private const float FullAttribute = 100;

    private static readonly Dictionary<SoldierType, string> arms = new()
    {
        [SoldierType.SOLDIER_ARCHER] = "LOC_TUTORIAL_CHOOSE_FIRST_HERO_ARCHER",
        [SoldierType.SOLDIER_CAVALRY] = "LOC_TUTORIAL_CHOOSE_FIRST_HERO_CAVALRY",
        [SoldierType.SOLDIER_CROSSBOWMAN] = "LOC_TUTORIAL_CHOOSE_FIRST_HERO_CROSSBOWMAN",
        [SoldierType.SOLDIER_ELEPHANT] = "LOC_TUTORIAL_CHOOSE_FIRST_HERO_ELEPHANT",
        [SoldierType.SOLDIER_INFANTRY] = "LOC_TUTORIAL_CHOOSE_FIRST_HERO_INFANTRY",
        [SoldierType.SOLDIER_SWORD_SHIELD] = "LOC_TUTORIAL_CHOOSE_FIRST_HERO_SWORD_SHIELD",
    };

    public RadarChart RadarChart;
    public HeroInfoSkillButton[] Skills;
    public Label Summary;
    public Label Desc;

    public void Init(LocalHeroData hero)
    {
        Summary.Text = Util._T(hero.BaseHeroData.Desc);
        RadarChart.Show(hero, FullAttribute);
        var coming = hero.GetAllWillUnlockSkill().FindAll(skill => hero.FindUnlockedSkill(skill.SkillId) == null);
        foreach (var (place, slot) in Skills.Index())
        {
            var later = place - hero.HeroSkills.Count;
            slot.Node.Active = later < coming.Count;
            if (later < 0)
                slot.SetSkillButton(hero.HeroSkills[place], hero, showLevel: false);
            else if (later < coming.Count)
                slot.SetSkillButton(coming[later], hero);
        }

        if (arms.TryGetValue(hero.BaseHeroData.SoldierType, out var text))
            Desc.Text = Util._T(text);
    }
}
