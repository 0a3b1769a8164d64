using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Activities;

/// <summary>Heroes who come with an award wait in line for the page that presents them.</summary>
internal static class NewHeroes
{
    public static void Queue(List<long> uids, List<DataChangeType> changes)
    {
        foreach (var (uid, change) in uids.Zip(changes))
        {
            if (change == DataChangeType.TYPE_ADD && Player.GetHeroByUid(uid) is { } hero)
                Newcomers.Queue(hero.BaseHeroData.ID, Newcomers.ByDeeds);
        }
    }
}
