using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>When the hero gets which skill. The conditions stand on its card and on the other forms of the card.</content>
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

    /// <summary>The conditions of a card, with the texts of the star-up page or with the longer ones of the skill page.</summary>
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

    /// <summary>What players call a star of a hero: above its first star they are awakenings.</summary>
    public static string GetStringLockCondition(int star, int heroClass) =>
        HeroHeroClassTable.Instance.findById(heroClass) is not { } row ? "" : (star - row.Star) switch
        {
            1 => Util._T("LOC_UI_COMMON_AWAKEN_LEVEL_1"),
            2 => Util._T("LOC_UI_COMMON_AWAKEN_LEVEL_2"),
            _ => Util.Fill("LOC_LOCALHERODATA_STAR_NUMBER", star),
        };

    /// <summary>The skill that the next promotion brings; -1 when it brings none.</summary>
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

    /// <summary>The skill that the next level brings; -1 when it brings none.</summary>
    public void GetNextUnlockedSkillWhenLevelUp(out int skillId, out int level) =>
        Find(BaseHeroData, SkillUnlockType.TYPE_LEVEL, HeroLevel + 1, out skillId, out level);

    /// <summary>The first skill that still waits for a star or a promotion; null when none does.</summary>
    public SkillUnlockCondition? GetNextUnlockedSkill() => Missing.FirstOrDefault().Wanted;

    /// <summary>The first skill that a rise to this star and promotion brings; null when it brings none.</summary>
    public SkillUnlockCondition? GetSkillOfRise(int star, int starLevel) =>
        Missing.FirstOrDefault(ahead => !IsMissing(ahead, star, starLevel)).Wanted;

    /// <summary>The skill that the present star or promotion has brought.</summary>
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

    /// <summary>Every skill of the hero's present and later forms, each with its first condition.</summary>
    public List<SkillUnlockCondition> GetAllWillUnlockSkill() =>
        [.. ConditionsAhead().Select(static ahead => ahead.Wanted).Where(static wanted => wanted.SkillId != 0).DistinctBy(static wanted => wanted.SkillId)];

    /// <summary>Every condition of one skill, from the hero's first form to its last.</summary>
    public List<SkillUnlockCondition> GetAllConditionOfSkill(int skillId) =>
        skillId == 0 ? [] :
        [
            .. Children.Append(BaseHeroData).Concat(Parents)
                .SelectMany(static card => GatherSkillUnlockCondition(card, shortCondition: false))
                .Where(wanted => wanted.SkillId == skillId),
        ];

    /// <summary>Every skill that some card of this hero's class can give.</summary>
    public List<int> GetAllLockSkillId() =>
    [
        .. HeroHeroTable.Instance.findHeroBgClass(BaseHeroData.Class).Prepend(BaseHeroData)
            .SelectMany(SkillSlot.Of)
            .Where(static slot => SkillSlot.Read(slot.Condition) != null)
            .Select(static slot => slot.SkillId)
            .Distinct(),
    ];

    public LocalHeroSkillData? FindUnlockedSkill(int id) => HeroSkills.Find(skill => skill.BaseSkillData.ID == id);

    /// <summary>Gives the hero what its growth has brought so far, and everything of the forms that it has left behind.</summary>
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

    /// <summary>The next promotion leads to the next form of the card.</summary>
    private bool IsLastPromotion => HeroStarLevel >= EvolveCostTable.Instance.getHeroMaxStarLevel(BaseHeroData.Star, Children.Count);

    /// <summary>The hero's star and promotion as conditions number them.</summary>
    private int PresentPromotion => BaseHeroData.Star * 10 + HeroStarLevel;

    /// <summary>What still waits for a star or a promotion.</summary>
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
