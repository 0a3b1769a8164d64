/*
 * Fills one row of the hero picker with a hero's texts, pictures and marks. InitHeroData does not
 * touch EffectLabel, ConditionLabel or SelectMark, so the list that owns the row must set these
 * after each call, or they keep showing what belonged to the hero before.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Quests;
using Hufu.Game.State;

namespace Hufu.Pages.Quests;

/// <summary>One hero in the list of heroes for a task.</summary>
public sealed class CityConstructHeroForSelect : Component
{
    public Image Icon;
    public Sprite HeroFrame;
    public Sprite SoldierType;
    public Sprite SpecialMark;
    public Label NameLabel;
    public Label LevelLabel;
    public Label StarLabel;
    public Label CostLabel;

    /// <summary>The hero's contribution to the task.</summary>
    public Label EffectLabel;
    public Label ConditionLabel;

    public HeroRestMark CdMark;
    public HeroDutyMark Duty;
    public Node SelectMark;

    public LocalHeroData? HeroData { get; private set; }

    public void InitHeroData(LocalHeroData hero, bool isAdv)
    {
        var card = hero.BaseHeroData;
        HeroData = hero;
        NameLabel.Text = HeroTexts.Name(hero);
        LevelLabel.Text = Wording.Level(hero.HeroLevel);
        CostLabel.Text = HeroTexts.Cost(card.CaptainPoint);
        StarLabel.Text = HeroTexts.Promotion(hero.HeroStarLevel);
        Icon.Texture = ResourceManager.getHeroIconByClass(card.Class);
        HeroFrame.SpriteName = Const.GetHeroFrameByClass(card.Class);
        SoldierType.SpriteName = Const.GetHeroTypeIconByClass(card.Class);
        SpecialMark.SpriteName = Const.GetHeroEvolveLevelMark(hero.Children.Count);
        CdMark.Show(hero, isAdv);
        // The flag is turned round here: for work in a city, isAdv is false and isTask becomes
        // true. CdMark takes it unchanged.
        Duty.Show(hero, isTask: !isAdv);
    }

    public void SetSelect(bool isChosen) => SelectMark.Active = isChosen;
}
