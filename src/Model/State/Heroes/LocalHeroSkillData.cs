using System.Diagnostics.CodeAnalysis;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Scripts;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A hero's skill with its level and experience.</summary>
public sealed class LocalHeroSkillData
{
    private const int BaseSkill = 1;
    private const int LearntSkill = 2;

    private static readonly HeroSkillSkillData noSkill = new();
    private static ScriptTable? mLocals;

    /// <summary>The skill's table row. If the table doesn't contain the skill, this is a row that contains only the id.</summary>
    [AllowNull]
    public HeroSkillSkillData BaseSkillData { get; set => field = value ?? noSkill; } = noSkill;

    /// <summary>Experience that the skill has gained since reaching the current level.</summary>
    public int SkillExp { get; set; }

    public int SkillLevel { get; set; }

    /// <summary>1 for the hero's own skills, 2 for additional skills that the hero has learned from books.</summary>
    public int skillType { get; set; }

    /// <summary>Number of the hero's skill slot that contains the skill.</summary>
    public int skillPos { get; set; }

    public bool IsBattleSkill => BaseSkillData.IsBattleSkill;

    /// <summary>Whether the skill starts by itself when something happens in the battle. The player starts the other skills.</summary>
    public bool IsPassive => HeroSkillSkillModelTable.Instance.findById(BaseSkillData.SkillModel) is { Trigger: not 0 };

    public bool IsBaseSkill => skillType == BaseSkill;

    public bool IsLearnSkill => skillType == LearntSkill;

    public bool IsUnique => BaseSkillData.SlotType == SkillSlotType.UNQ;

    public static LocalHeroSkillData Of(SkillInfo info)
    {
        var skill = new LocalHeroSkillData();
        skill.UpdateSkill(info);
        return skill;
    }

    /// <summary>Returns the description of a skill, with the numbers for a level filled in.</summary>
    /// <param name="desc">Localization key of the description.</param>
    public static string RenderDesc(string desc, int level)
    {
        mLocals ??= TemplateEngine.CreateLocal();
        mLocals["level"] = level;
        return TemplateEngine.Render(Util._T(desc), mLocals);
    }

    public void UpdateSkill(SkillInfo info) =>
        Update((int)info.SkillId, (int)info.SkillLevel, (int)info.SkillExp, (int)info.SkillType, (int)info.SkillPos);

    public void UpdateSkill(HeroClassSkill info) =>
        Update((int)info.SkillId, (int)info.SkillLv, (int)info.Exp, (int)info.Type, (int)info.Pos);

    public LocalHeroSkillData Clone() => (LocalHeroSkillData)MemberwiseClone();

    private void Update(int id, int level, int exp, int type, int position)
    {
        if (BaseSkillData.ID != id)
            BaseSkillData = HeroSkillSkillTable.Instance.findById(id) ?? new HeroSkillSkillData { ID = id };
        SkillLevel = level;
        SkillExp = exp;
        skillType = type;
        skillPos = position;
    }
}
