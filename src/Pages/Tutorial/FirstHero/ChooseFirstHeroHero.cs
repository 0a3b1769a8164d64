using Hufu.Game.Core;
using Hufu.Game.Heroes;

namespace Hufu.Pages.Tutorial;

/// <summary>One of the heroes that a new player can choose.</summary>
public sealed class ChooseFirstHeroHero : HeroCard
{
    /// <summary>Index among the offered heroes. The request to the server contains this index instead of the hero's id.</summary>
    public int Index { get; private set; }

    /// <summary>Shows the hero with the values and skills they would have after joining.</summary>
    public void Init(int heroId, int index)
    {
        Index = index;
        if (Util.sGenerateLocalHeroFromHero(heroId) is not { } hero)
            return;
        hero.UnlockInitialSkills();
        Show(hero);
    }
}
