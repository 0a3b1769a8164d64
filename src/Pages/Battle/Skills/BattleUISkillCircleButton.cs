/*
 * Init binds a skill to its widgets, and each late update rereads that skill to gray the icon and
 * toggle the ready effect.
 */
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>One skill in the open circle of a hero.</summary>
public sealed class BattleUISkillCircleButton : Component
{
    public SkillPicture State;
    public Label Name;
    public Label Level;
    public Node ReadyEffect;
    public Node SelectedEffect;

    public HeroSkill Skill => State.Skill;

    public void Init(HeroSkill skill, bool selected)
    {
        State.Init(skill);
        Name.Text = skill.Name;
        Level.Text = $"{skill.Level}";
        // OnLateUpdate doesn't touch this mark, so it keeps the selection passed to Init.
        SelectedEffect.Active = selected;
    }

    protected override void OnLateUpdate()
    {
        State.Refresh();
        State.Icon.Gray = !Skill.IsNormalStatus;
        ReadyEffect.Active = Skill.CanCast;
    }
}
