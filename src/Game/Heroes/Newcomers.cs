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
    /// <summary>The words that tell why a hero has joined.</summary>
    public const string AtBanquet = "LOC_JOINED_BANQUET";
    public const string ByDeeds = "LOC_JOINED_DEEDS";
    public const string ByDraw = "LOC_JOINED_DRAW";
    public const string ByFriendship = "LOC_JOINED_FRIEND";
    public const string ByHire = "LOC_JOINED_HIRE";
    public const string ByPurchase = "LOC_JOINED_SHOP";

    private static readonly Dictionary<int, string> reasons = [];

    /// <summary>The player sees a hero, who needn't be presented any more.</summary>
    public static void Met(LocalHeroData hero) => Player.UnseenClasses.Remove(hero.BaseHeroData.Class);

    /// <summary>Presents those whom nobody has shown. The guide has its own moment for the heroes whom it brings.</summary>
    /// <returns>Whether there was one.</returns>
    public static bool PresentUnseen()
    {
        if (Player.UnseenClasses.Count == 0 || TutorialSystem.Instance.IsLeading || !ScreenChange.IsMainScreenFree)
            return false;
        var unseen = Player.UnseenClasses.Select(static heroClass => Player.IsGetHeroByClass(heroClass)).OfType<LocalHeroData>()
            .Where(static hero => !IsSoughtFor(hero)).ToArray();
        if (unseen.Length == 0)
            return false;
        foreach (var hero in unseen)
        {
            Met(hero);
            Queue(hero.BaseHeroData.ID, ByDeeds);
        }

        MenuHelper.ShowGetHeroList();
        return true;
    }

    /// <summary>He waits in line for the page, which also says why he has come.</summary>
    public static void Queue(int card, string reason)
    {
        reasons[card] = reason;
        Player.GetHeroList.Add(card);
    }

    public static string ReasonOf(int card) => reasons.GetValueOrDefault(card, ByDeeds);

    /// <summary>One after the other; those who aren't in the roster are left out.</summary>
    public static void Present(IEnumerable<ulong> uids, string reason)
    {
        foreach (var hero in uids.Select(static uid => Player.GetHeroByUid((long)uid)).OfType<LocalHeroData>())
            Queue(hero.BaseHeroData.ID, reason);
        MenuHelper.ShowGetHeroList();
    }

    /// <summary>Presents the first hero whom a change of the roster has added, if there is one.</summary>
    public static void PresentFirst(List<long> uids, List<DataChangeType> changes, string reason)
    {
        if (changes.IndexOf(DataChangeType.TYPE_ADD) is >= 0 and var first)
            Present([(ulong)uids[first]], reason);
    }

    /// <summary>The page of his search presents him.</summary>
    private static bool IsSoughtFor(LocalHeroData hero) => Player.Quest.Any(quest => quest.QuestData?.Discovery?.Hero == hero.BaseHeroData.ID);
}
