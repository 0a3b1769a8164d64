using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Game.Heroes;

/// <summary>
/// Hands heroes who have just joined to the page that presents them. Whoever shows a new hero in another way says so to <see cref="Met"/>;
/// the others, however they have come, are presented as soon as the player stands before the main screen.
/// </summary>
public static class Newcomers
{
    /// <summary>The player sees a hero, who needn't be presented any more.</summary>
    public static void Met(LocalHeroData hero) => Player.UnseenClasses.Remove(hero.BaseHeroData.Class);

    /// <summary>Presents those whom nobody has shown. The guide has its own moment for the heroes whom it brings.</summary>
    /// <returns>Whether there was one.</returns>
    public static bool PresentUnseen()
    {
        if (Player.UnseenClasses.Count == 0 || TutorialSystem.Instance.IsLeading || !ScreenChange.IsMainScreenFree)
            return false;
        var unseen = Player.UnseenClasses.Select(static heroClass => Player.IsGetHeroByClass(heroClass)).OfType<LocalHeroData>().ToArray();
        Player.UnseenClasses.Clear();
        Present(unseen);
        return unseen.Length > 0;
    }

    public static void Present(LocalHeroData hero) => Present([hero]);

    /// <summary>One after the other; those who aren't in the roster are left out.</summary>
    public static void Present(IEnumerable<ulong> uids) =>
        Present(uids.Select(static uid => Player.GetHeroByUid((long)uid)).OfType<LocalHeroData>());

    /// <summary>Presents the first hero whom a change of the roster has added, if there is one.</summary>
    public static void PresentFirst(List<long> uids, List<DataChangeType> changes)
    {
        if (changes.IndexOf(DataChangeType.TYPE_ADD) is >= 0 and var first && Player.GetHeroByUid(uids[first]) is { } hero)
            Present(hero);
    }

    private static void Present(IEnumerable<LocalHeroData> heroes)
    {
        Player.GetHeroList.AddRange(heroes.Select(static hero => hero.BaseHeroData.ID));
        MenuHelper.ShowGetHeroList();
    }
}
