using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>A hero in a list, with one of three views: where he serves, his attributes or his skills.</summary>
public class HeroListHeroEntry : HeroCard
{
    private static readonly UITipsHeroStarUp starUp = new();

    /// <summary>Darkens the painting behind a view.</summary>
    public Node? InfoBg;

    public Node? StarUpTip;

    /// <summary>The card is there to raise its double.</summary>
    public Node? SpareMark;

    public HeroListHeroFormationInfoUI? FormationInfo;
    public HeroListHeroPropertyInfoUI? PropertyInfo;
    public HeroListHeroSkillInfoUI? SkillInfo;

    /// <param name="isShowGray">A hero of a class that the player does not own is grey.</param>
    /// <param name="canStarUp">For lists that know it already; otherwise it is reckoned.</param>
    public void InitData(LocalHeroData hero, bool isShowGray, HeroInfoType type, bool? canStarUp = null)
    {
        Show(hero, isShowGray && Player.GetHeroByUid(hero.UID) == null && Player.IsGetHeroByClass(hero.BaseHeroData.Class) == null);
        StarUpTip?.Active = canStarUp ?? starUp.CanHeroStarUp(hero);
        FormationInfo?.Node.Active = type == HeroInfoType.Formation;
        PropertyInfo?.Node.Active = type == HeroInfoType.Property;
        SkillInfo?.Node.Active = type == HeroInfoType.Skill;

        // The other views bring their own ground.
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
