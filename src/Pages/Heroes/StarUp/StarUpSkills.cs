using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>The skill that this star-up brings, or else a later one; when none is left, all that the hero has got.</summary>
public sealed class StarUpSkills : Component
{
    private const float NotYet = 0.33f;

    public Label Heading;
    public SkillNote NextSkill;
    public Node AllSkills;

    /// <summary>One for every skill that a card can give, as are the names.</summary>
    public Sprite[] Icons;

    public Label[] Names;

    /// <param name="later">What this star-up makes of him; null for a hero at the top.</param>
    public void Show(LocalHeroData hero, HeroStage? later)
    {
        hero.GetNextUnlockedSkill(out var id, out var level, out var condition);
        var brought = later is { } stage ? hero.GetSkillOfRise(stage.Star, stage.Level) : null;
        if (brought != null)
        {
            id = brought.SkillId;
            level = brought.SkillLevel;
            condition = brought.UnlockCondition;
        }

        var next = HeroSkillSkillTable.Instance.findById(id);
        NextSkill.Node.Active = next != null;
        AllSkills.Active = next == null;
        if (next != null)
        {
            NextSkill.Show(next, level, condition);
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
