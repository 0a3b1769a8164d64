using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Weapons;

/// <summary>Shows a hero who could wear a weapon, and the weapon that this hero already wears in the same slot.</summary>
public sealed class WeaponWearer : Component
{
    public CommonHeroEntry Head;
    public Label Name;
    public Label Power;
    public WeaponFace Worn;
    public Node Bare;

    public void Show(LocalHeroData hero, WeaponItem? worn)
    {
        Head.InitHero(hero);
        Name.Text = HeroTexts.Name(hero);
        Power.Text = HeroTexts.Power(hero);
        Worn.Node.Active = worn != null;
        Bare.Active = worn == null;
        if (worn != null)
            Worn.Show(worn.BaseWeaponData!, worn);
    }
}
