using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>One skill in the open circle of a hero: its cost, the time until it is back, and whether it can be cast.</summary>
public sealed class BattleUISkillCircleButton : Component
{
    public Sprite Icon;
    public Label Name;
    public Label Level;
    public Label CDLabel;
    public Sprite CDMask;
    public ActionPoints ApRoot;
    public Node ReadyEffect;
    public Node SelectedEffect;

    public HeroSkill Skill { get; private set; }

    public void Init(HeroSkill skill, bool selected)
    {
        Skill = skill;
        Name.Text = skill.Name;
        Level.Text = $"{skill.Level}";
        Icon.SpriteName = skill.Icon;
        SelectedEffect.Active = selected;
        ApRoot.SetCost(skill.Cost);
    }

    protected override void OnLateUpdate()
    {
        var isNormal = Skill.IsNormalStatus;
        var countdown = (int)MathF.Ceiling(Skill.RestCD);
        ApRoot.Light(Skill.Owner.Ap);
        Icon.Gray = !isNormal;
        ReadyEffect.Active = Skill.CanCast;
        CDMask.FillAmount = isNormal ? 1 - Skill.CDPrecent : 0;
        CDLabel.Node.Active = isNormal && countdown > 0;
        CDLabel.SetNumber(countdown);
    }
}
