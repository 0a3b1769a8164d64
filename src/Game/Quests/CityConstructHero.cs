using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Game.Quests;

/// <summary>One of the five slots for the heroes who are sent on a task.</summary>
public sealed class CityConstructHero : Component
{
    public Node Empty;
    public Node Taken;
    public Node RemoveBtn;
    public Image Paint;
    public Sprite HeroPaintFrame;
    public Sprite HeroEvolveLevel;
    public Sprite SoldierType;
    public Label HeroNameLabel;
    public Label HeroLevel;
    public HeroRestMark CdMark;
    public HeroDutyMark Duty;

    /// <summary>The hero's contribution to the task. Set by the page.</summary>
    public Label EffectLabel;

    public LocalHeroData? HeroData { get; private set; }

    /// <summary>Shows a hero in the slot. If the hero is null, the slot is shown as empty.</summary>
    /// <param name="isAdv">True if the hero is chosen for an adventure, false for a quest. Heroes rest after each task, and the rest times for
    /// adventures and quests are separate. The slot shows the remaining rest time for the chosen kind of task.</param>
    public void InitHeroData(LocalHeroData? hero, bool isAdv)
    {
        HeroData = hero;
        Empty.Active = hero == null;
        Taken.Active = RemoveBtn.Active = hero != null;
        EffectLabel.Text = "";
        CdMark.Show(hero, isAdv);
        Duty.Show(hero, isTask: !isAdv);
        if (hero == null)
            return;

        var heroClass = hero.BaseHeroData.Class;
        HeroNameLabel.Text = HeroTexts.Promoted(hero);
        HeroLevel.Text = HeroTexts.Number(hero.HeroLevel);
        SoldierType.SpriteName = Const.GetHeroTypeIconByClass(heroClass);
        HeroPaintFrame.SpriteName = Const.GetHeroFrameByClass(heroClass);
        HeroEvolveLevel.SpriteName = Const.GetHeroEvolveLevelMark(hero.Children.Count);
        Paint.Texture = ResourceManager.getHeroIconByClass(heroClass);
    }
}
