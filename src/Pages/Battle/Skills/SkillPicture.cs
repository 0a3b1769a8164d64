using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>The picture of a hero's skill, with what it costs and the time until it is back.</summary>
public sealed class SkillPicture : Component
{
    public Sprite Icon;
    public Sprite CDMask;
    public Label CDLabel;
    public ActionPoints ApRoot;

    public HeroSkill Skill { get; private set; }

    public void Init(HeroSkill skill)
    {
        Skill = skill;
        Icon.SpriteName = skill.Icon;
        ApRoot.SetCost(skill.Cost);
    }

    public void Refresh()
    {
        var isNormal = Skill.IsNormalStatus;
        var countdown = (int)MathF.Ceiling(Skill.RestCD);
        ApRoot.Light(Skill.Owner.Ap);
        CDMask.FillAmount = isNormal ? 1 - Skill.CDPrecent : 0;
        CDLabel.Node.Active = isNormal && countdown > 0;
        CDLabel.SetNumber(countdown);
    }
}
