using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>The hero's skills and the conditions for unlocking them. The conditions can change with each awakening of the hero.</content>
public sealed partial class LocalHeroData
{
    public bool CheckSkillCondition(string condition) => SkillSlot.Read(condition) is var (type, number) && number <= type switch
    {
        SkillUnlockType.TYPE_STAR => BaseHeroData.Star,
        SkillUnlockType.TYPE_STAR_LEVEL => HeroStarLevel,
        _ => HeroLevel,
    };

    public bool IsSkill1Unlocked() => CheckSkillCondition(BaseHeroData.Skill1Condition);

    public bool IsSkill2Unlocked() => CheckSkillCondition(BaseHeroData.Skill2Condition);

    public bool IsSkill3Unlocked() => CheckSkillCondition(BaseHeroData.Skill3Condition);

    public bool IsSkill4Unlocked() => CheckSkillCondition(BaseHeroData.Skill4Condition);

    /// <summary>Returns the skills of a hero card, each with the condition for unlocking it.</summary>
    /// <param name="shortCondition">Whether to describe the conditions briefly.</param>
    public static List<SkillUnlockCondition> GatherSkillUnlockCondition(HeroHeroData heroData, bool shortCondition)
    {
        var conditions = new List<SkillUnlockCondition>();
        foreach (var slot in SkillSlot.Of(heroData))
        {
            if (SkillSlot.Read(slot.Condition) is not var (type, number))
                continue;
            var parameter = type == SkillUnlockType.TYPE_STAR_LEVEL ? heroData.Star * 10 + number : number;
            conditions.Add(new SkillUnlockCondition(type, parameter, slot.SkillId, slot.SkillLevel, Describe(heroData, type, number, slot.SkillLevel, shortCondition)));
        }

        return conditions;
    }

    /// <summary>
    /// Returns the name of a hero's star grade: "Awakened" after the first awakening, "Peerless" after the second awakening, otherwise for example "5
    /// Stars".
    /// </summary>
    /// <param name="star">The number of stars. Each awakening adds one star.</param>
    public static string GetStringLockCondition(int star, int heroClass) =>
        HeroHeroClassTable.Instance.findById(heroClass) is not { } row ? "" : (star - row.Star) switch
        {
            1 => Util._T("LOC_UI_COMMON_AWAKEN_LEVEL_1"),
            2 => Util._T("LOC_UI_COMMON_AWAKEN_LEVEL_2"),
            _ => Util.Fill("LOC_LOCALHERODATA_STAR_NUMBER", star),
        };

    /// <summary>
    /// Finds the skill that the hero unlocks with the next promotion. If the hero must awaken before the next promotion, finds the skill that the
    /// awakening unlocks.
    /// </summary>
    /// <param name="skillId">Id of the skill, or -1 if there is none.</param>
    /// <param name="level">Level of the skill, not of the hero.</param>
    public void GetNextUnlockedSkillWhenStarUp(out int skillId, out int level)
    {
        if (!IsLastPromotion)
        {
            Find(BaseHeroData, SkillUnlockType.TYPE_STAR_LEVEL, PresentPromotion + 1, out skillId, out level);
        }
        else if (Parents.Count > 0)
        {
            Find(Parents[0], SkillUnlockType.TYPE_STAR, Parents[0].Star, out skillId, out level);
        }
        else
        {
            skillId = -1;
            level = 0;
        }
    }

    /// <summary>Finds the skill that the hero unlocks or improves by reaching the next level.</summary>
    /// <param name="skillId">Id of the skill, or -1 if there is none.</param>
    /// <param name="level">Level that the skill then has, not the level of the hero.</param>
    public void GetNextUnlockedSkillWhenLevelUp(out int skillId, out int level) =>
        Find(BaseHeroData, SkillUnlockType.TYPE_LEVEL, HeroLevel + 1, out skillId, out level);

    /// <summary>
    /// Returns a skill that the hero can unlock or improve through further promotions or awakenings, and the condition for this. Null if there is
    /// none.
    /// </summary>
    public SkillUnlockCondition? GetNextUnlockedSkill() => Missing.FirstOrDefault().Wanted;

    /// <summary>
    /// Returns a skill that the hero unlocks or improves by reaching the given number of stars and promotion level. Null if there is none.
    /// </summary>
    /// <param name="star">Number of stars to reach.</param>
    /// <param name="starLevel">Promotion level to reach. Each promotion raises the level by 1. An awakening adds a star and resets the level to
    /// 0.</param>
    public SkillUnlockCondition? GetSkillOfRise(int star, int starLevel) =>
        Missing.FirstOrDefault(ahead => !IsMissing(ahead, star, starLevel)).Wanted;

    /// <summary>
    /// Finds a skill that the hero has unlocked or improved with their current number of stars or their current promotion level. If there is none,
    /// finds a skill that requires an awakening first. An awakening adds a star and resets the promotion level to 0.
    /// </summary>
    /// <param name="skillId">Id of the skill, or -1 if no skill was found.</param>
    /// <param name="level">Level of the skill, not of the hero.</param>
    /// <param name="IsUpStar">True if the skill requires a promotion level, not only a number of stars, and the hero's promotion level is still
    /// 0.</param>
    /// <param name="IsNewSkill">True if the hero has unlocked or improved the skill with their current promotion level. False if their number of
    /// stars was enough, or if the skill requires an awakening first.</param>
    public void GetCurrentLockedSkill(out int skillId, out int level, out bool IsUpStar, out bool IsNewSkill)
    {
        skillId = -1;
        level = 0;
        IsUpStar = false;
        IsNewSkill = false;
        foreach (var (card, wanted) in ConditionsAhead())
        {
            var isStar = wanted.UnlockType == SkillUnlockType.TYPE_STAR && wanted.Parameter == BaseHeroData.Star;
            var isPromotion = wanted.UnlockType == SkillUnlockType.TYPE_STAR_LEVEL
                && (wanted.Parameter == PresentPromotion || card.Star > BaseHeroData.Star);
            if (!isStar && !isPromotion)
                continue;
            skillId = wanted.SkillId;
            level = wanted.SkillLevel;
            IsUpStar = isPromotion && HeroStarLevel == 0;
            IsNewSkill = isPromotion && wanted.Parameter == PresentPromotion;
            return;
        }
    }

    /// <summary>
    /// Returns the skills that the hero gets through levels, promotions and awakenings. Includes skills that are already unlocked. Each skill appears
    /// once, with the first condition that unlocks it. Later conditions only improve the skill, and are left out.
    /// </summary>
    public List<SkillUnlockCondition> GetAllWillUnlockSkill() =>
        [.. ConditionsAhead().Select(static ahead => ahead.Wanted).Where(static wanted => wanted.SkillId != 0).DistinctBy(static wanted => wanted.SkillId)];

    /// <summary>Returns the conditions under which the hero unlocks a skill or gets a better level of it.</summary>
    public List<SkillUnlockCondition> GetAllConditionOfSkill(int skillId) =>
        skillId == 0 ? [] :
        [
            .. Children.Append(BaseHeroData).Concat(Parents)
                .SelectMany(static card => GatherSkillUnlockCondition(card, shortCondition: false))
                .Where(wanted => wanted.SkillId == skillId),
        ];

    /// <summary>
    /// Returns the ids of all skills that this hero can unlock, now or after an awakening. Includes the skills that are already unlocked.
    /// </summary>
    public List<int> GetAllLockSkillId() =>
    [
        .. HeroHeroTable.Instance.findHeroBgClass(BaseHeroData.Class).Prepend(BaseHeroData)
            .SelectMany(SkillSlot.Of)
            .Where(static slot => SkillSlot.Read(slot.Condition) != null)
            .Select(static slot => slot.SkillId)
            .Distinct(),
    ];

    public LocalHeroSkillData? FindUnlockedSkill(int id) => HeroSkills.Find(skill => skill.BaseSkillData.ID == id);

    /// <summary>Adds all skills that the hero has unlocked.</summary>
    public void UnlockInitialSkills()
    {
        UnlockInitialSkills(BaseHeroData, unlockAll: false);
        foreach (var card in Children)
            UnlockInitialSkills(card, unlockAll: true);
    }

    public void UnlockInitialSkills(HeroHeroData data, bool unlockAll)
    {
        foreach (var slot in SkillSlot.Of(data))
        {
            if (!unlockAll && !CheckSkillCondition(slot.Condition))
                continue;
            var skill = FindUnlockedSkill(slot.SkillId);
            if (skill == null && (skill = GenerateHeroSkill(slot.SkillId, slot.SkillLevel)) != null)
                HeroSkills.Add(skill);
            if (skill?.SkillLevel < slot.SkillLevel)
                skill.SkillLevel = slot.SkillLevel;
        }
    }

    /// <summary>
    /// Whether the hero has reached the highest promotion level for their number of stars. More promotions are only possible after an awakening,
    /// which adds a star.
    /// </summary>
    private bool IsLastPromotion => HeroStarLevel >= EvolveCostTable.Instance.getHeroMaxStarLevel(BaseHeroData.Star, Children.Count);

    /// <summary>The hero's star grade and promotion level as one number: 52 is grade 5 and level 2. Skill conditions use the same format.</summary>
    private int PresentPromotion => BaseHeroData.Star * 10 + HeroStarLevel;

    /// <summary>Conditions of the skills that the hero can only unlock after further promotions or awakenings.</summary>
    private IEnumerable<(HeroHeroData Card, SkillUnlockCondition Wanted)> Missing =>
        ConditionsAhead().Where(ahead => IsMissing(ahead, BaseHeroData.Star, HeroStarLevel));

    private static bool IsMissing((HeroHeroData Card, SkillUnlockCondition Wanted) ahead, int star, int starLevel) => ahead.Wanted.UnlockType switch
    {
        SkillUnlockType.TYPE_STAR => ahead.Wanted.Parameter > star,
        SkillUnlockType.TYPE_STAR_LEVEL => ahead.Wanted.Parameter > star * 10 + starLevel || ahead.Card.Star > star,
        _ => false,
    };

    private static void Find(HeroHeroData card, SkillUnlockType type, int parameter, out int skillId, out int level)
    {
        var found = GatherSkillUnlockCondition(card, shortCondition: true).Find(wanted => wanted.UnlockType == type && wanted.Parameter == parameter);
        (skillId, level) = found == null ? (-1, 0) : (found.SkillId, found.SkillLevel);
    }

    private static string Describe(HeroHeroData card, SkillUnlockType type, int number, int skillLevel, bool isShort)
    {
        if (type == SkillUnlockType.TYPE_LEVEL)
            return Util.Fill("LOC_UI_SKILL_UP_UNLOCK_LEVEL", number, skillLevel);
        var isPromotion = type == SkillUnlockType.TYPE_STAR_LEVEL;
        var star = GetStringLockCondition(isPromotion ? card.Star : number, card.Class);
        if (isShort)
            return Util.Fill("LOC_UI_STAR_UP_SKILL_UNLOCK_CONDITION", star, isPromotion && number != 0 ? $"+{number}" : "");
        return Util.Fill("LOC_UI_SKILL_UP_UNLOCK_STAR", star, isPromotion ? $"+{number}" : "", skillLevel);
    }

    private IEnumerable<(HeroHeroData Card, SkillUnlockCondition Wanted)> ConditionsAhead() =>
        from card in Parents.Prepend(BaseHeroData)
        from wanted in GatherSkillUnlockCondition(card, shortCondition: true)
        select (card, wanted);
}
