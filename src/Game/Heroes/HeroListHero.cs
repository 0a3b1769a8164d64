using Hufu.Engine;
using Hufu.Game.Platform;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>The card of a single hero with their battle values. If the hero can be won in a hero draw, the card also shows the chance.</summary>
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
