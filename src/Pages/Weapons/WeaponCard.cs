using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Weapons;

/// <summary>A card for a type of weapon, or for a weapon that the player owns.</summary>
public sealed class WeaponCard : Component
{
    /// <summary>
    /// Possible improvements of a weapon and their icons. The card shows the icon of the first improvement that the player can afford.
    /// </summary>
    private static readonly (int Gain, string Sign)[] gainSigns =
    [
        (UITipsWeapon.CanStrengthen, "WeaponGainStrength"),
        (UITipsWeapon.CanMerge, "WeaponGainStar"),
        (UITipsWeapon.CanRecast, "WeaponGainProperties"),
    ];

    public WeaponFace Face;
    public Node Selected;
    public Label? Name;

    /// <summary>The two main effects; null in layouts without space for them.</summary>
    public WeaponEffText[]? Effects;

    /// <summary>Portrait of the hero who wears the weapon.</summary>
    public Image Wearer;

    /// <summary>A sign that appears if the player can afford to improve or forge the weapon. Null in layouts without this sign.</summary>
    public Sprite? Tip;

    /// <summary>The weapon; null if the card shows only a type.</summary>
    public WeaponItem? Piece { get; private set; }

    public void Show(WeaponBasicData kind, bool isChosen)
    {
        Face.Show(kind);
        ShowGains(kind, strengthen: 0, star: 0);
        Selected.Active = isChosen;
        Wearer.Node.Active = false;
        Tip?.Node.Active = UIUpdateTips.Instance.uiTipWeapon.CanForge(Recipe.Of(kind).Row);
    }

    public void Show(WeaponItem piece, bool isChosen = false)
    {
        Piece = piece;
        Face.Show(piece.BaseWeaponData!, piece);
        ShowGains(piece.BaseWeaponData!, piece.Strengthen, piece.Star);
        Selected.Active = isChosen;
        ShowGainSign(UIUpdateTips.Instance.uiTipWeapon.WeaponTipsDic.GetValueOrDefault(piece.Id));
        var wearer = Player.GetHeroByUid(piece.HeroUid);
        Wearer.Node.Active = wearer != null;
        if (wearer != null)
            Wearer.Texture = ResourceManager.getHeroIconByClass(wearer.BaseHeroData.Class);
    }

    private void ShowGainSign(int gains)
    {
        var sign = Array.Find(gainSigns, known => (known.Gain & gains) != 0).Sign;
        Tip?.Node.Active = sign != null;
        Tip?.SpriteName = sign ?? "";
    }

    private void ShowGains(WeaponBasicData kind, int strengthen, int star)
    {
        Name?.Text = WeaponTexts.Name(kind);
        if (Effects == null)
            return;
        var (main, second) = LocalWeaponData.ValuesOf(kind, strengthen, star);
        Effects[0].Show(kind.Subject, main);
        Effects[1].Show(kind.Dimensions, second);
    }
}
