using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>A skill that the hero gets from a star-up: icon, name and description.</summary>
public sealed class SkillNote : Component
{
    public Sprite SkillIcon;
    public Sprite SkillType;
    public Label SkillName;
    public Label SkillDesc;

    /// <summary>Before the star-up: what the hero needs to get the skill. After the star-up: how many action points the skill costs.</summary>
    public Label Remark;

    public void Show(HeroSkillSkillData skill, int level, string remark)
    {
        SkillIcon.SpriteName = skill.IconID;
        SkillType.SpriteName = $"SkillType_{(int)skill.SlotType}";
        SkillName.Text = $"{Wording.Level(level)} [{Const.GetSkillNameColorByStar(skill.Star)}]{Util._T(skill.Name)}[-]";
        SkillDesc.Text = LocalHeroSkillData.RenderDesc(skill.Desc, level);
        Remark.Text = remark;
    }
}
