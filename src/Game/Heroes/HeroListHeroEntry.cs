using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>A hero in a list. The card can also show the hero's teams, attributes or skills.</summary>
public class HeroListHeroEntry : HeroCard
{
    private static readonly UITipsHeroStarUp starUp = new();

    /// <summary>Darkens the painting behind the attributes.</summary>
    public Node? InfoBg;

    public Node? StarUpTip;

    /// <summary>Marks a card if the player has another copy of the same hero.</summary>
    public Node? SpareMark;

    public HeroListHeroFormationInfoUI? FormationInfo;
    public HeroListHeroPropertyInfoUI? PropertyInfo;
    public HeroListHeroSkillInfoUI? SkillInfo;

    /// <param name="isShowGray">True to gray out a hero that the player doesn't have.</param>
    public void InitData(LocalHeroData hero, bool isShowGray, HeroInfoType type, bool? canStarUp = null)
    {
        Show(hero, isShowGray && Player.GetHeroByUid(hero.UID) == null && Player.IsGetHeroByClass(hero.BaseHeroData.Class) == null);
        StarUpTip?.Active = canStarUp ?? starUp.CanHeroStarUp(hero);
        FormationInfo?.Node.Active = type == HeroInfoType.Formation;
        PropertyInfo?.Node.Active = type == HeroInfoType.Property;
        SkillInfo?.Node.Active = type == HeroInfoType.Skill;

        // Only the view of the hero's attributes needs this background. The other views have backgrounds of their own.
        InfoBg?.Active = type == HeroInfoType.Property;
        HeroCost?.Node.Active = type is not (HeroInfoType.Property or HeroInfoType.Skill);
        if (type == HeroInfoType.Formation)
            FormationInfo?.InitFormationInfo(hero.UID);
        else if (type == HeroInfoType.Property)
            PropertyInfo?.InitPropertyInfo(hero);
        else if (type == HeroInfoType.Skill)
            SkillInfo?.InitSkillInfo(hero);
        HeroPaint.StandAbove(type switch
        {
            HeroInfoType.Property => InfoBg,
            HeroInfoType.Skill => SkillInfo?.Top,
            _ => null,
        });
    }
}
