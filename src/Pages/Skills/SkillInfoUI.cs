using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Skills;

/// <summary>Describes the effects of a skill at one level.</summary>
public sealed class SkillInfoUI : PopupPage
{
    public Node CloseButton;
    public Node ColliderObject;
    public SkillFace Face;

    /// <summary>Icon for the type of the skill's effect. If the skill has several effects, the icon shows the last one.</summary>
    public Sprite Kind;

    public void InitSkill(int id, int level)
    {
        var skill = HeroSkillSkillTable.Instance.findById(id) ?? new HeroSkillSkillData();
        Face.Show(new SkillProgress(skill, level));
        Kind.SpriteName = SkillSigns.Of(skill).LastOrDefault("");
    }

    protected override void _init_() => LeaveBy(CloseButton, ColliderObject);

    protected override void _prepare_()
    {
        if (InitialData is MenuHelper.DataWrapper<int, int> skill)
            InitSkill(skill.Item1, skill.Item2);
        else if (InitialData is SkillUnlockCondition coming)
            InitComing(coming);
        else
            Log.Warning("Page SkillInfoUI display without value initial data");
    }

    /// <summary>Shows a skill that the hero doesn't have yet. The page then shows no level, but the condition for unlocking the skill.</summary>
    private void InitComing(SkillUnlockCondition coming)
    {
        InitSkill(coming.SkillId, coming.SkillLevel);
        Face.SkillLevel?.Text = "";
        Face.SkillDescription?.Text += $"\n{coming.UnlockCondition}";
    }
}
