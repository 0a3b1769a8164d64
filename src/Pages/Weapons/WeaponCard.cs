using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Weapons;

/// <summary>One kind or one piece among others.</summary>
public sealed class WeaponCard : Component
{
    /// <summary>What can be done for a piece, the surest gain first. The tab that does it has the same sign.</summary>
    private static readonly (int Gain, string Sign)[] gainSigns =
    [
        (UITipsWeapon.CanStrengthen, "WeaponGainStrength"),
        (UITipsWeapon.CanMerge, "WeaponGainStar"),
        (UITipsWeapon.CanRecast, "WeaponGainProperties"),
    ];

    public WeaponFace Face;
    public Node Selected;
    public Label? Name;

    /// <summary>The two main ones, where there is room for them.</summary>
    public WeaponEffText[]? Effects;

    /// <summary>The hero who wears it.</summary>
    public Image Wearer;

    /// <summary>Says what can be done with what is at hand, in lists from which it is done.</summary>
    public Sprite? Tip;

    /// <summary>Null for a kind.</summary>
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
