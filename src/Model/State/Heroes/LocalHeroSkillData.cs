using System.Diagnostics.CodeAnalysis;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Scripts;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A skill of a hero and how far it has got.</summary>
public sealed class LocalHeroSkillData
{
    private const int BaseSkill = 1;
    private const int LearntSkill = 2;

    private static readonly HeroSkillSkillData noSkill = new();
    private static ScriptTable? mLocals;

    /// <summary>The skill's row. A skill that the tables don't know has an empty row with its id.</summary>
    [AllowNull]
    public HeroSkillSkillData BaseSkillData { get; set => field = value ?? noSkill; } = noSkill;

    /// <summary>Experience on the way to the next level.</summary>
    public int SkillExp { get; set; }

    public int SkillLevel { get; set; }

    /// <summary>1 for a skill of the hero's own, 2 for one that it learnt.</summary>
    public int skillType { get; set; }

    /// <summary>The place among the hero's skills.</summary>
    public int skillPos { get; set; }

    public bool IsBattleSkill => BaseSkillData.IsBattleSkill;

    /// <summary>The skill works by itself whenever something happens.</summary>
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

    /// <summary>A description with the figures of a level filled in.</summary>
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
