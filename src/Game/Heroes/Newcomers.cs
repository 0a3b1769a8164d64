using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Game.Heroes;

/// <summary>
/// Presents heroes who have just joined the player on a page of their own, as soon as the main screen is free. Code that shows a new hero in another
/// way must call <see cref="Met"/>, so that the hero isn't presented twice.
/// </summary>
public static class Newcomers
{
    /// <summary>
    /// Localization key of the text that is shown if a hero has joined the player at a banquet. The constants below are the keys for other occasions.
    /// </summary>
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
    /// Presents new heroes that haven't been shown yet. Does nothing while another page covers the main screen. Also does nothing while the tutorial
    /// is active, because the tutorial presents its heroes itself.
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

    /// <summary>Adds a hero to the heroes that the page for new heroes will present. The page also shows the reason why the hero joined.</summary>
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

    /// <summary>Presents the first new hero in a list of changes to the player's heroes. Does nothing if there is no new hero.</summary>
    /// <param name="uids">The changed heroes.</param>
    /// <param name="changes">What has changed about each of them, in the same order.</param>
    public static void PresentFirst(List<long> uids, List<DataChangeType> changes, string reason)
    {
        if (changes.IndexOf(DataChangeType.TYPE_ADD) is >= 0 and var first)
            Present([(ulong)uids[first]], reason);
    }

    /// <summary>Whether one of the player's quests is a search for this hero. In that case, the page of the quest presents the hero.</summary>
    private static bool IsSoughtFor(LocalHeroData hero) => Player.Quest.Any(quest => quest.QuestData?.Discovery?.Hero == hero.BaseHeroData.ID);
}
