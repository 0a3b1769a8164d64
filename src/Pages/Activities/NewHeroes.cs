using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Activities;

/// <summary>Queues the new heroes from an award. The page for new heroes then presents them one after another.</summary>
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
