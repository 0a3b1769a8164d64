using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Weapons;

/// <summary>The picture of a weapon, a piece of armour or a saddle, in the colors of its quality.</summary>
public sealed class WeaponFace : Component
{
    public Sprite Background;
    public Image Icon;
    public Sprite Frame;

    /// <summary>Number of times the weapon has been strengthened.</summary>
    public Label Level;

    public Node[] Stars;
    public Label? Name;

    /// <summary>Shows a weapon.</summary>
    /// <param name="kind">Type of the weapon.</param>
    /// <param name="piece">The weapon itself, or null to show only a type.</param>
    public void Show(WeaponBasicData kind, WeaponItem? piece = null)
    {
        var quality = (int)kind.Quality;
        Background.SpriteName = Const.GetItemBgNameByStar(quality + 1);
        Frame.SpriteName = Const.GetWeaponBgByQuality(quality);
        Icon.Texture = ResourceManager.getWeaponIcon(kind.Icon);
        Level.Text = HeroTexts.Promotion(piece?.Strengthen ?? 0);
        for (var i = 0; i < Stars.Length; i++)
            Stars[i].Active = i < (piece?.Star ?? 0);
        Name?.Text = WeaponTexts.Name(kind);
    }
}
