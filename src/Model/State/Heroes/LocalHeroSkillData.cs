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

    /// <summary>The skill's table row. If the tables don't contain the skill, this is an empty row with its id.</summary>
    [AllowNull]
    public HeroSkillSkillData BaseSkillData { get; set => field = value ?? noSkill; } = noSkill;

    /// <summary>Experience gained since the last level.</summary>
    public int SkillExp { get; set; }

    public int SkillLevel { get; set; }

    /// <summary>1 for the hero's own skills, 2 for learnt ones.</summary>
    public int skillType { get; set; }

    /// <summary>Position of the skill among the hero's skills.</summary>
    public int skillPos { get; set; }

    public bool IsBattleSkill => BaseSkillData.IsBattleSkill;

    /// <summary>Whether an event in the battle triggers the skill, instead of the player.</summary>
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

    /// <summary>Returns a skill description with the numbers for the given level.</summary>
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
