using System.Globalization;
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Helper methods for pages that show heroes.</content>
public static partial class Util
{
    /// <summary>
    /// If a condition for visiting a hero begins with this value, the player needs a minimum rank. For example, "0;3" requires rank 3 or higher.
    /// </summary>
    public const string VisitByRank = "0";

    /// <summary>
    /// If a condition for visiting a hero begins with this value, the player's country must own a certain city. For example, "1;12" requires the city
    /// with id 12.
    /// </summary>
    public const string VisitByCity = "1";

    /// <summary>Creates a hero at level 1 from the id of a card. Returns null if there is no such card.</summary>
    public static LocalHeroData? sGenerateLocalHeroFromHero(int heroId) =>
        HeroHeroTable.Instance.findById(heroId) is { } card ? new LocalHeroData { UID = -1, BaseHeroData = card, HeroLevel = 1 } : null;

    /// <summary>Creates a hero from values that the server has sent.</summary>
    /// <param name="heroId">Id of the hero's card.</param>
    public static LocalHeroData localHero(long uid, int heroId, int level, int exp) => new()
    {
        UID = uid,
        BaseHeroData = HeroHeroTable.Instance.findById(heroId),
        HeroLevel = level,
        HeroExp = Math.Clamp(exp, 0, Math.Max(0, HeroLevelUpTable.Instance.findByLevel(level)?.Exp ?? 0)),
    };

    /// <summary>Returns the heroes that the player can win in a hero draw from a pool. Each hero has all skills that they can ever unlock.</summary>
    public static List<LocalHeroData> GetPoolHerosByPoolId(int poolId)
    {
        var heroes = new List<LocalHeroData>();
        if (FeastPoolTable.Instance.findById(poolId) is not { } pool)
            return heroes;
        FeastHeroTable.Instance.eachTable(entry =>
        {
            if (entry.GroupID != pool.GroupID || entry.Chance <= 0)
                return;
            var hero = new LocalHeroData { BaseHeroData = HeroHeroTable.Instance.findById(entry.HeroID), HeroLevel = 1 };
            hero.HeroSkills.AddRange(hero.GetAllWillUnlockSkill().Select(skill => hero.GenerateHeroSkill(skill.SkillId, 1)).OfType<LocalHeroSkillData>());
            heroes.Add(hero);
        });
        return heroes;
    }

    /// <summary>Returns the hero at a place of a formation.</summary>
    /// <param name="row">Index of the formation.</param>
    /// <param name="column">Index of the place in the formation.</param>
    public static LocalHeroData? GetHeroDataByIndex(int row, int column, FateTeamType type) => type switch
    {
        FateTeamType.PVE => Player.FormationSetting[row, column],
        FateTeamType.PVP => Player.PvpFormationSetting[row, column],
        _ => null,
    };

    /// <summary>Shows a hero's painting in an image. Only the part that the table of paintings defines is visible.</summary>
    public static void SetHeroPaint(Image image, int heroClassId)
    {
        if (HeroHeroClassTable.Instance.findById(heroClassId) is { } row)
            SetCharacterPaint(image, row.PaintID);
    }

    /// <summary>Shows a hero's painting in an image. Doesn't change which part of the picture is visible.</summary>
    public static void SetHeroTexture(Image image, int heroClassId)
    {
        if (HeroHeroClassTable.Instance.findById(heroClassId) is { } row)
            image.Texture = ResourceManager.getTexture(ResourceManager.getPaintAssetPath(row.PaintID));
    }

    public static void SetCharacterPaint(Image image, int paintId)
    {
        if (PaintPaintTable.Instance.findById(paintId) is not { } paint)
            return;
        image.Texture = ResourceManager.getTexture(ResourceManager.getPaintAssetPath(paintId));
        image.Mask = ResourceManager.getTexture(ResourceManager.getPaintMaskAssetPath(paintId));
        image.Uv = new Rect(paint.X1, paint.Y1, paint.Ratio1, paint.Ratio1);
    }

    /// <summary>Returns the name of the picture that frames a hero's card. For id 0, returns the frame of a card without a hero.</summary>
    public static string GetHeroPaint_Frame(int heroClassId) =>
        heroClassId == 0 ? "HeroFrameEmpty" : Const.GetCardHeroFrameByStar(Math.Max(3, Const.GetHeroRealStar(heroClassId)));

    /// <summary>Calculates a hero's power. This single number tells players how strong the hero is in battles.</summary>
    public static int GetHeroPower(
        int heroHp, int heroAtkPower, int soldierHp, int soldierAtkPower, int heroTacticsPower, int totalSkillLevel, int resist = 0, int tacticsResist = 0) =>
        (int)(MathF.Sqrt((float)heroHp * heroAtkPower)
            + MathF.Sqrt((float)soldierHp * soldierAtkPower)
            + MathF.Pow(totalSkillLevel, 0.3f) * heroTacticsPower
            + resist
            + tacticsResist);

    /// <summary>Returns the total power of the player's defending team in the arena.</summary>
    public static int GetPlayerPower()
    {
        const int Defence = 1;
        var formation = Player.PvpFormationSetting;
        var power = 0;
        for (var place = 0; place < formation.GetLength(1); place++)
            power += formation[Defence, place]?.GetCurrentPowerOfBuff(FateTeamType.PVP, Defence) ?? 0;
        return power;
    }

    /// <summary>
    /// Returns the number of seconds until a hero can teach the player again. Returns 0 if the hero can teach now. Heroes need a rest after each
    /// lesson.
    /// </summary>
    /// <param name="heroClass">Class id of the hero who teaches.</param>
    public static int GetHeroCdTime(int heroClass) => Player.GetHeroLearnCDByClass(heroClass)?.CdTime ?? 0;

    /// <summary>Returns whether the player can visit a hero. The player must own this hero or meet all visiting conditions.</summary>
    public static bool IsCanVisitByClass(int heroClassId) =>
        HeroHeroClassTable.Instance.findById(heroClassId) is not { } row
        || Player.IsGetHeroByClass(heroClassId) != null
        || Array.TrueForAll(row.VisitCondition, IsVisitConditionMet);

    /// <summary>Returns the description of a skill.</summary>
    /// <param name="level">The level to describe; -1 for the skill's current level.</param>
    /// <param name="row">Table row with the description. Null for the skill's own row.</param>
    public static string RenderSkillDesc(LocalHeroSkillData skill, int level = -1, HeroSkillSkillData? row = null) =>
        LocalHeroSkillData.RenderDesc((row ?? skill.BaseSkillData).Desc, level == -1 ? skill.SkillLevel : level);

    /// <summary>Calculates the cost and the result of promoting a hero.</summary>
    /// <param name="spent">The heroes that the player gives up for the promotion.</param>
    public static HeroStarUpParamData GetHeroStarUpParam(LocalHeroData hero, IEnumerable<LocalHeroData> spent)
    {
        var costs = EvolveCostTable.Instance;
        var chosen = spent.Sum(static other => other.RealCardNum);
        var star = hero.BaseHeroData.Star;
        var level = hero.HeroStarLevel;
        var awakening = hero.Children.Count;
        var cards = chosen;
        var coin = 0;
        var items = new Dictionary<int, int>();
        var isFirst = true;
        while ((isFirst || cards > 0) && NextStep(costs, star, level, awakening) is { } step)
        {
            var isReached = cards >= step.NeedCard;

            // Add the cost of this step if the player has chosen enough cards for it. Always add the cost of the first step, because the page shows
            // this cost even if there are too few cards.
            if (isFirst || isReached)
            {
                coin += step.Coin;
                foreach (var (item, number) in step.Materials.Zip(step.NumMaterials))
                    items[item] = items.GetValueOrDefault(item) + number;
            }

            if (!isReached)
                break;
            isFirst = false;
            cards -= step.NeedCard;
            star = step.Star;
            level = step.PromotionLevel;
            awakening = step.AwakenLevel;
        }

        return new HeroStarUpParamData
        {
            OldStar = hero.BaseHeroData.Star,
            OldStarLevel = hero.HeroStarLevel,
            OldAwakenLevel = hero.Children.Count,
            NewStar = star,
            NewStarLevel = level,
            NewAwakenLevel = awakening,
            CostCardNum = chosen - cards,
            RemainCardNum = cards,
            Coin = coin,
            Items = items,
        };
    }

    /// <summary>
    /// Returns the table row with the cost of the hero's next promotion. At the highest promotion level, returns the row for the next star instead.
    /// Returns null if the hero can't rise any further.
    /// </summary>
    private static EvolveCostData? NextStep(EvolveCostTable costs, int star, int level, int awakening) =>
        level + 1 > costs.getHeroMaxStarLevel(star, awakening)
            ? costs.findByStarAndStarLevel(star + 1, 0, awakening + 1)
            : costs.findByStarAndStarLevel(star, level + 1, awakening);

    /// <summary>
    /// Returns whether the player meets a condition for visiting a hero. <see cref="VisitByRank"/> and <see cref="VisitByCity"/> explain the two
    /// kinds of conditions.
    /// </summary>
    public static bool IsVisitConditionMet(string condition)
    {
        var parts = condition.Split(';');
        if (parts.Length < 2 || !int.TryParse(parts[1], CultureInfo.InvariantCulture, out var value))
            return false;
        return parts[0] switch
        {
            VisitByRank => Player.RankId >= value,
            VisitByCity => WorldFacts.CitiesOf(Player.ForceId).Contains(value),
            _ => false,
        };
    }
}
