using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Game.Heroes;

/// <summary>
/// Shows heroes who have just joined on the page that presents new heroes. Code that shows a new hero in another way must call <see cref="Met"/>. All
/// others are presented as soon as the main screen is free.
/// </summary>
public static class Newcomers
{
    /// <summary>Localization keys of the reasons why a hero joins.</summary>
    public const string AtBanquet = "LOC_JOINED_BANQUET";
    public const string ByDeeds = "LOC_JOINED_DEEDS";
    public const string ByDraw = "LOC_JOINED_DRAW";
    public const string ByFriendship = "LOC_JOINED_FRIEND";
    public const string ByHire = "LOC_JOINED_HIRE";
    public const string ByPurchase = "LOC_JOINED_SHOP";

    private static readonly Dictionary<int, string> reasons = [];

    /// <summary>Marks a new hero as seen, so that they aren't presented again.</summary>
    public static void Met(LocalHeroData hero) => Player.UnseenClasses.Remove(hero.BaseHeroData.Class);

    /// <summary>
    /// Presents new heroes that haven't been shown yet. Does nothing while the guide is active, because it presents its heroes itself.
    /// </summary>
    /// <returns>Whether a hero is presented.</returns>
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

    /// <summary>Adds a hero to the queue of the page, which also shows the reason for joining.</summary>
    public static void Queue(int card, string reason)
    {
        reasons[card] = reason;
        Player.GetHeroList.Add(card);
    }

    public static string ReasonOf(int card) => reasons.GetValueOrDefault(card, ByDeeds);

    /// <summary>Presents several heroes one after the other, and skips those the player doesn't have.</summary>
    public static void Present(IEnumerable<ulong> uids, string reason)
    {
        foreach (var hero in uids.Select(static uid => Player.GetHeroByUid((long)uid)).OfType<LocalHeroData>())
            Queue(hero.BaseHeroData.ID, reason);
        MenuHelper.ShowGetHeroList();
    }

    /// <summary>Presents the first hero added by a roster change, if there is one.</summary>
    public static void PresentFirst(List<long> uids, List<DataChangeType> changes, string reason)
    {
        if (changes.IndexOf(DataChangeType.TYPE_ADD) is >= 0 and var first)
            Present([(ulong)uids[first]], reason);
    }

    /// <summary>Whether a search quest looks for the hero. Its page presents them.</summary>
    private static bool IsSoughtFor(LocalHeroData hero) => Player.Quest.Any(quest => quest.QuestData?.Discovery?.Hero == hero.BaseHeroData.ID);
}
