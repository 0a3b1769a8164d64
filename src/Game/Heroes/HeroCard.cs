using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>
/// The parts that all large hero cards have in common, such as painting, name and stars. In layout files, "hero-face" creates such a card. The page
/// or list that contains the card fills it and handles taps.
/// </summary>
public class HeroCard : Component
{
    public HeroPainting HeroPaint;
    public Image? HeroGround;
    public Sprite? HeroFrame;
    public Label? HeroNameLabel;
    public Label? HeroLevel;
    public Label? HeroStarLevel;
    public Label? HeroCost;
    public Sprite? HeroLegionType;

    /// <summary>Shows the hero's awakening level.</summary>
    public Sprite? SpecialMark;

    public Sprite? ForceTag;
    public Sprite[]? Stars;
    public Node? NewMark;

    public LocalHeroData HeroData { get; private set; }

    public void Show(LocalHeroData hero, bool isGray = false)
    {
        HeroData = hero;
        var look = HeroLook.Of(hero.BaseHeroData);
        HeroPaint.Show(hero.BaseHeroData.Class);
        HeroGround?.Texture = look.Ground;
        HeroFrame?.SpriteName = look.Frame;
        HeroLegionType?.SpriteName = look.Arms;
        ForceTag?.SpriteName = look.Force;
        SpecialMark?.SpriteName = Const.GetHeroEvolveLevelMark(hero.Children.Count);
        HeroNameLabel?.Text = HeroTexts.Name(hero);
        HeroLevel?.Text = Wording.Level(hero.HeroLevel);
        HeroStarLevel?.Text = HeroTexts.Promotion(hero.HeroStarLevel);
        HeroCost?.Text = HeroTexts.Cost(hero.BaseHeroData.CaptainPoint);
        NewMark?.Active = hero.UID > 0 && Player.NewHeroes.Contains(hero.UID);
        for (var i = 0; i < Stars?.Length; i++)
            Stars[i].Node.Active = i < look.Stars;
        SetGray(isGray);
    }

    public void SetGray(bool isGray)
    {
        HeroPaint.Gray = isGray;
        HeroGround?.Gray = isGray;
        HeroFrame?.Gray = isGray;
        HeroLegionType?.Gray = isGray;
    }
}
