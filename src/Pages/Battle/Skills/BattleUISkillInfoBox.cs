using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;

namespace Hufu.Pages.Battle;

/// <summary>Describes the skill under the finger or the mouse.</summary>
public sealed class BattleUISkillInfoBox : Component
{
    public Label Name;
    public Label Cd;
    public Label Desc;
    public ActionPoints CostRoot;
    public Sprite[] Types;

    /// <summary>
    /// Text that is shown if the hero can cast the skill at once. If the skill would have to wait, <see cref="LaterHint"/> is shown instead.
    /// </summary>
    public Node NowHint;
    public Node LaterHint;

    private readonly Dictionary<HeroSkill, string> descriptions = [];
    private HeroSkill shown;

    public void Init(HeroSkill skill)
    {
        shown = skill;
        if (!descriptions.TryGetValue(skill, out var description))
            descriptions[skill] = description = skill.Desc;
        Name.Text = skill.Name;
        Cd.Text = $"{(int)skill.Cd}{Util._T("LOC_UI_COMMON_SECOND")}";
        Desc.Text = description;
        CostRoot.SetCost(skill.Cost);
        CostRoot.Light(skill.Cost);
        var signs = SkillSigns.Of(skill.Data);
        for (var i = 0; i < Types.Length; i++)
            Types[i].SpriteName = signs.ElementAtOrDefault(i) ?? "";
    }

    protected override void OnLateUpdate()
    {
        NowHint.Active = shown.Owner.Legion.SkillQueue.IsCastAtOnce(shown);
        LaterHint.Active = !NowHint.Active && shown.Owner.IsAlive;
    }
}
