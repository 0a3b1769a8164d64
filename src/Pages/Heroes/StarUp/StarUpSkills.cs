using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>The next skill that a star-up will open or raise; when none is left, all that the hero has got.</summary>
public sealed class StarUpSkills : Component
{
    private const float NotYet = 0.33f;

    public SkillNote NextSkill;
    public Node AllSkills;

    /// <summary>One for every skill that a card can give, as are the names.</summary>
    public Sprite[] Icons;

    public Label[] Names;

    public void Show(LocalHeroData hero)
    {
        hero.GetNextUnlockedSkill(out var id, out var level, out var condition);
        var next = HeroSkillSkillTable.Instance.findById(id);
        NextSkill.Node.Active = next != null;
        AllSkills.Active = next == null;
        if (next != null)
        {
            NextSkill.Show(next, level, condition);
            NextSkill.SkillIcon.Alpha = NotYet;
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
