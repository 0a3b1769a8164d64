using Hufu.Game.Core;
using Hufu.Game.Heroes;

namespace Hufu.Pages.Tutorial;

/// <summary>One of the heroes who offer themselves to a newcomer.</summary>
public sealed class ChooseFirstHeroHero : HeroCard
{
    /// <summary>His place in the offer, which is what the server is told.</summary>
    public int Index { get; private set; }

    /// <summary>Shows him as he would join.</summary>
    public void Init(int heroId, int index)
    {
        Index = index;
        if (Util.sGenerateLocalHeroFromHero(heroId) is not { } hero)
            return;
        hero.UnlockInitialSkills();
        Show(hero);
    }
}
