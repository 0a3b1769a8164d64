/*
 * Draws one enemy hero from its card and the share of health it has lost; cards with a class take
 * their icon and frame by class, the others by star.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Battle;

/// <summary>One enemy hero, with the health left after earlier rounds.</summary>
public sealed class BattleInfoIcon : Component
{
    public Image Icon;
    public Sprite Frame;
    public Label NameLabel;
    public Label LevelLabel;
    public Sprite LegionType;

    /// <summary>Shows how much health the hero has lost.</summary>
    public ProgressBar HpSlider;

    public Label HpPercent;
    public Node DeathTag;

    public void Init(LocalHeroData enemy, bool isRoundMode)
    {
        var card = enemy.BaseHeroData;
        var hasClass = card.Class > 0;
        Icon.Texture = ResourceManager.getHeroIconByPaintId(card.PaintID);
        LegionType.SpriteName = hasClass ? Const.GetHeroTypeIconByClass(card.Class) : Const.GetHeroTypeIconByStar(card.Star, card.SoldierType);
        Frame.SpriteName = hasClass ? Const.GetHeroFrameByClass(card.Class) : Const.GetHeroFrameByStar(card.Star);
        // HeroLostHp is the lost share, so 1 or more means dead, and the pictures turn gray along
        // with the death mark.
        DeathTag.Active = Icon.Gray = Frame.Gray = LegionType.Gray = enemy.HeroLostHp >= 1;
        HpSlider.Node.Active = isRoundMode;
        HpSlider.Value = enemy.HeroLostHp;
        // A loss of 0.25 sets the slider to 0.25 but shows "75%". Losses above 1 are held at "0%",
        // and fractions of a percent are cut off.
        HpPercent.Text = $"{(int)(Math.Max(0, 1 - enemy.HeroLostHp) * 100)}%";
        NameLabel.Text = Util._T(card.Name1);
        LevelLabel.Text = Wording.Level(enemy.HeroLevel);
    }
}
