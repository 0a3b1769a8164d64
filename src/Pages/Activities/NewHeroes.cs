using Hufu.Game.State;

namespace Hufu.Pages.Activities;

/// <summary>Heroes who come with an award wait in line for the page that presents them.</summary>
internal static class NewHeroes
{
    public static void Queue(List<long> uids, List<DataChangeType> changes)
    {
        var player = PlayerData.Instance;
        foreach (var (uid, change) in uids.Zip(changes))
        {
            if (change == DataChangeType.TYPE_ADD && player.GetHeroByUid(uid) is { } hero)
                player.GetHeroList.Add(hero.BaseHeroData.ID);
        }
    }
}
