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
