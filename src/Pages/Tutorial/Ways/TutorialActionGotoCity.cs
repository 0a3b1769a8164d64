using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Tutorial;

/// <summary>Step of the tutorial that leads the player to the hero they will visit: first to the hero's city, then into the city's mansion.</summary>
public sealed class TutorialActionGotoCity : WayStep
{
    /// <summary>
    /// Returns the id of the hero's current city. If this city isn't known, returns the hero's home city, or 0 if the hero has no home.
    /// </summary>
    private static int HomeOf(int heroClass) => WorldData.Instance.GetHeroClass(heroClass) is { CityID: not 0 and var city }
        ? city
        : HeroHeroClassTable.Instance.findById(heroClass)?.City ?? 0;

    protected override IEnumerator<Wait> Guide()
    {
        if (IsOpen(PAGE_CITY_MANSION) || HomeOf(Util.GetTutorialVisitHero()) is not (not 0 and var city))
            yield break;
        if (Player.CurrentCityId != city)
            yield return Wait.For(RideTo(city));
        yield return Wait.For(EnterTown());
        yield return Wait.For(EnterMansion());
    }
}
