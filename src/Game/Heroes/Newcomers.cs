using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.Heroes;

/// <summary>Hands heroes who have just joined to the page that presents them.</summary>
public static class Newcomers
{
    public static void Present(LocalHeroData hero)
    {
        Player.GetHeroList.Add(hero.BaseHeroData.ID);
        MenuHelper.ShowGetHeroList();
    }

    /// <summary>One after the other; those who aren't in the roster are left out.</summary>
    public static void Present(IEnumerable<ulong> uids)
    {
        Player.GetHeroList.AddRange(
            uids.Select(static uid => Player.GetHeroByUid((long)uid)).OfType<LocalHeroData>().Select(static hero => hero.BaseHeroData.ID));
        MenuHelper.ShowGetHeroList();
    }

    /// <summary>Presents the first hero whom a change of the roster has added, if there is one.</summary>
    public static void PresentFirst(List<long> uids, List<DataChangeType> changes)
    {
        if (changes.IndexOf(DataChangeType.TYPE_ADD) is >= 0 and var first && Player.GetHeroByUid(uids[first]) is { } hero)
            Present(hero);
    }
}
