using Hufu.Engine;
using Hufu.Game.Platform;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>
/// The card of a single hero with their battle values. In the list of heroes that the player can win in a hero draw, the card also shows the chance
/// to get this hero.
/// </summary>
public sealed class HeroListHero : HeroCard
{
    public Label? HeroAttack;
    public Label? HeroHealth;
    public Label? HeroSoldiers;
    public Label? GetProbality;

    public void InitHeroData(LocalHeroData heroData, string? probability = null)
    {
        Show(heroData);
        HeroAttack?.Text = $"{heroData.ShownValue(FourPropertiesType.TYPE_ATTACK)}";
        HeroHealth?.Text = $"{heroData.ShownValue(FourPropertiesType.TYPE_HEALTH)}";
        HeroSoldiers?.Text = $"{heroData.ShownValue(FourPropertiesType.TYPE_SOLDIERS)}";
        HeroCost?.Text = HeroTexts.Number(heroData.BaseHeroData.CaptainPoint);
        GetProbality?.Node.Active = PlatformUtils.IsHmt() || RemoteConfig.Instance.GetBool("ShowFeastPercent", false);
        GetProbality?.Text = probability ?? "";
    }
}
