using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Shows a skill at a given level: icon, kind and name, and the level, cost and description if the layout has widgets for them.</summary>
public sealed class SkillFace : Component
{
    public Sprite SkillIcon;
    public Sprite SlotType;
    public Label SkillName;
    public Label? SkillLevel;

    /// <summary>The skill's kind, and whether it is active or passive.</summary>
    public Label? CastType;

    public RagePoints? Cost;
    public Label? SkillDescription;

    public static string GetCastTypeStr(HeroSkillSkillData skill) => Util._T("LOC_UI_SKILL_CAST_TYPE_" + (skill.IsPassive ? "PASSIVE" : "ACTIVE"));

    public void Show(SkillProgress progress, bool isLocked = false)
    {
        var skill = progress.Skill;
        SkillIcon.SpriteName = skill.IconID;
        SkillIcon.Gray = isLocked;
        SlotType.SpriteName = $"SkillType_{(int)skill.SlotType}";
        SkillName.Text = Util._T(skill.Name);
        SkillName.Color = Const.GetItemNameColorByStar(skill.Star);
        SkillLevel?.Text = Wording.Level(progress.Level);
        CastType?.Text = string.Join(" · ", new[] { Util._T($"LOC_SKILL_KIND_{(int)skill.SlotType}"), GetCastTypeStr(skill) }.Distinct());
        Cost?.Show(skill);
        SkillDescription?.Text = progress.Description;
    }

    /// <summary>Shows an empty slot.</summary>
    public void ShowNothing()
    {
        SkillIcon.SpriteName = "SkillStudyPlus";
        SkillIcon.Gray = false;
        SlotType.SpriteName = "";
        SkillName.Text = Util._T("LOC_UI_FONT_SANS_GENERALS_NO_START");
        SkillName.Color = Const.GetItemNameColorByStar(0);
        SkillLevel?.Text = "";
        CastType?.Text = "";
        Cost?.Show(null);
        SkillDescription?.Text = Util._T("LOC_UI_FONT_SANS_GENERALS_NO_SELEC_SKILL");
    }
}
