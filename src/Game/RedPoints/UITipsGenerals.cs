using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>Red dots for heroes who can be improved.</summary>
public sealed class UITipsGenerals
{
    private const int TopHeroLevel = 100;

    public bool GetIsShowRedPoint() => IsHavedCanStarUp();

    public bool IsHavedCanStarUp() => Player.Heroes.Any(UIUpdateTips.Instance.uiTipsHeroStarUp.CanHeroStarUp);

    /// <summary>Whether the player has an experience book and a hero below the highest level.</summary>
    public bool IsHavedSkillBooks() =>
        Player.Heroes.Any(static hero => hero.HeroLevel < TopHeroLevel)
        && Player.GetPropListOfType(ItemType.ITEM_BOOK_EXP).Count > 0;

    public bool IsHavedSkillUp() => Player.Heroes.Any(static hero => hero.HeroSkills.Exists(static skill =>
        HeroSkillLevelUpTable.Instance.findById(skill.BaseSkillData.LevelUpCurveID) is { } steps && skill.SkillLevel < steps.Exp.Length));
}
