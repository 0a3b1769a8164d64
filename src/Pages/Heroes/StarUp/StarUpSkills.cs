using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Shows the skill that the hero gets from this star-up. If there is none, shows the next skill from a later star-up. If the hero has all skills,
/// shows them all.
/// </summary>
public sealed class StarUpSkills : Component
{
    private const float NotYet = 0.33f;

    public Label Heading;
    public SkillNote NextSkill;
    public Node AllSkills;

    /// <summary>The icons of the skills that the hero's card can have. <see cref="Names"/> contains their names in the same order.</summary>
    public Sprite[] Icons;

    public Label[] Names;

    /// <param name="later">The hero's stage after this star-up; null if the hero already has the highest stage.</param>
    public void Show(LocalHeroData hero, HeroStage? later)
    {
        var brought = later is { } stage ? hero.GetSkillOfRise(stage.Star, stage.Level) : null;
        var wanted = brought ?? hero.GetNextUnlockedSkill();
        var next = wanted == null ? null : HeroSkillSkillTable.Instance.findById(wanted.SkillId);
        NextSkill.Node.Active = next != null;
        AllSkills.Active = next == null;
        if (wanted != null && next != null)
        {
            NextSkill.Show(next, wanted.SkillLevel, wanted.UnlockCondition);
            NextSkill.SkillIcon.Alpha = NotYet;
            Heading.Text = Util._T(brought != null ? "LOC_UI_FONT_SANS_GENERALS_SKILL_LOCK" : "LOC_HERO_LATER_SKILL");
            return;
        }

        var skills = hero.GetAllLockSkillId().Select(HeroSkillSkillTable.Instance.findById).OfType<HeroSkillSkillData>().ToList();
        for (var i = 0; i < Icons.Length; i++)
        {
            Icons[i].SpriteName = i < skills.Count ? skills[i].IconID : "";
            Names[i].Text = i < skills.Count ? Util._T(skills[i].Name) : "";
        }
    }
}
