using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Activities;

/// <summary>Queues the heroes that an award has brought for the page that presents new heroes.</summary>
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
