using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Weapons;

/// <summary>One kind or one piece among others.</summary>
public sealed class WeaponCard : Component
{
    public WeaponFace Face;
    public Node Selected;
    public Label? Name;

    /// <summary>The two main ones, where there is room for them.</summary>
    public WeaponEffText[]? Effects;

    /// <summary>The hero who wears it.</summary>
    public Image Wearer;

    /// <summary>It can be forged, or made better, with what is at hand.</summary>
    public Node Tip;

    /// <summary>Null for a kind.</summary>
    public WeaponItem? Piece { get; private set; }

    public void Show(WeaponBasicData kind, bool isChosen)
    {
        Face.Show(kind);
        ShowGains(kind, strengthen: 0, star: 0);
        Selected.Active = isChosen;
        Wearer.Node.Active = false;
        Tip.Active = UIUpdateTips.Instance.uiTipWeapon.CanForge(Recipe.Of(kind).Row);
    }

    public void Show(WeaponItem piece, bool isChosen = false)
    {
        Piece = piece;
        Face.Show(piece.BaseWeaponData!, piece);
        ShowGains(piece.BaseWeaponData!, piece.Strengthen, piece.Star);
        Selected.Active = isChosen;
        Tip.Active = UIUpdateTips.Instance.uiTipWeapon.WeaponTipsDic.GetValueOrDefault(piece.Id) > 0;
        var wearer = Player.GetHeroByUid(piece.HeroUid);
        Wearer.Node.Active = wearer != null;
        if (wearer != null)
            Wearer.Texture = ResourceManager.getHeroIconByClass(wearer.BaseHeroData.Class);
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
