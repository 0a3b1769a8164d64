using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.Tables;

namespace Hufu.LocalServer.Account;

/// <summary>
/// Keeps track of the tutorial lessons that a player has finished. Each lesson is a row of the tutorial table. The tutorial has several variants
/// ("tracks") with different lessons.
/// </summary>
internal static class GuideRows
{
    /// <summary>Whether the tutorial that this player plays contains the lesson, and the player hasn't finished the lesson yet.</summary>
    public static bool IsAhead(Player player, string lesson) => Ahead(player).Any(row => IsLesson(row.TutorialPage, lesson));

    /// <summary>
    /// Whether the player has finished this lesson. False if the player plays a variant of the tutorial (track) that doesn't contain the lesson.
    /// </summary>
    public static bool IsBehind(Player player, string lesson) => Track(player).Any(row => row.ID <= player.Record.NewGuide && IsLesson(row.TutorialPage, lesson));

    /// <summary>Whether this is the first page of the tutorial that the player hasn't finished yet.</summary>
    public static bool IsNext(Player player, string page) => Ahead(player).FirstOrDefault()?.TutorialPage == page;

    /// <summary>Whether the player is at this page of the tutorial or has just finished it.</summary>
    public static bool IsAt(Player player, string page)
    {
        if (IsNext(player, page))
            return true;

        // The player also counts as being at the page that they finished last. The reason is that the client may report a page as finished and then
        // send one more request from this page.
        return Track(player).Any(row => row.ID == player.Record.NewGuide && row.TutorialPage == page);
    }

    public static bool IsLesson(string page, string lesson) =>
        page.StartsWith(lesson, StringComparison.Ordinal) && page[lesson.Length..] is "" or ['N', >= '0' and <= '9'];

    /// <summary>Marks a step of the tutorial as done when the client reports it. Does nothing if this step or a later one is already done.</summary>
    public static void Finish(Player player, uint step, uint choice)
    {
        var row = Track(player).FirstOrDefault(row => row.ID == step) ?? throw new Refusal(ErrorCode.TutorialStepError);
        if (step <= player.Record.NewGuide)
            return;
        Note(player, row, choice, isSkipped: false);
        Prepare(player, isResumed: false);
    }

    /// <summary>Completes all lessons of the tutorial up to the given one, so that the player doesn't have to play them.</summary>
    /// <param name="step">Id of the last lesson to complete. If it is omitted, the whole tutorial is completed.</param>
    public static void SkipTo(Player player, uint step = uint.MaxValue)
    {
        Prepare(player, isResumed: true);
        while (Ahead(player).FirstOrDefault() is { } row && row.ID <= step)
        {
            Note(player, row, choice: 0, isSkipped: true);
            Prepare(player, isResumed: true);
        }

        Settling.Settle(player);
        Recruiting.FillFirstPlaces(player);
    }

    /// <summary>Whether the player hasn't finished the tutorial yet.</summary>
    public static bool Leads(Player player) => Ahead(player).Any();

    [Hears(Order = int.MaxValue)]
    private static void GoOn(Player player, Entering news) => Prepare(player, isResumed: true);

    private static void Note(Player player, TutorialClientData row, uint choice, bool isSkipped)
    {
        player.Report(new GuideRowDone(row.TutorialPage, choice, isSkipped));
        player.Record.NewGuide = (uint)row.ID;
    }

    private static void Prepare(Player player, bool isResumed)
    {
        if (Ahead(player).FirstOrDefault() is { } row)
            player.Report(new GuideRowAhead(row.TutorialPage, isResumed));
    }

    private static IEnumerable<TutorialClientData> Track(Player player)
    {
        var track = Math.Max(1, player.Get<GuideBook>().Track);
        return player.Realm.Tables.Get<TutorialClientTable>().filter(row => row.Type == track).OrderBy(row => row.ID);
    }

    private static IEnumerable<TutorialClientData> Ahead(Player player) => Track(player).Where(row => row.ID > player.Record.NewGuide);
}
