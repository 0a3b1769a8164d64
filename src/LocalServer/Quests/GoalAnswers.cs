/*
 * Reports a player's progress through the goal chapters and closes a chapter once its goals are
 * reached. GoalProgress stores just the index of the current chapter; Current turns it into a
 * table row, Goals looks up that row's goals, and Reached measures each one afresh for every
 * request. Finish alone changes state here: it raises the index, so later requests see the next
 * chapter.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>Answers about the goals that lead a ruler from chapter to chapter. Their progress is read off his deeds.</summary>
internal static class GoalAnswers
{
    [Answers(MessageId.ReqGoal)]
    public static GoalAck Progress(Player player)
    {
        var progress = new GoalAck();
        foreach (var goal in Goals(player))
        {
            progress.GoalId.Add((uint)goal.ID);
            progress.Progress.Add(Reached(player, goal));
        }
        return progress;
    }

    /// <summary>Closes the chapter when all its goals are reached.</summary>
    [Answers(MessageId.ReqFinishGoal)]
    public static FinishGoalAck Finish(Player player)
    {
        var chapter = Current(player) ?? throw new Refusal(ErrorCode.TargetUnfinished);
        var goals = Goals(player).ToArray();
        // All is true for an empty sequence, so a chapter without goals can be closed at once, and
        // the reply then carries goal id 0.
        Refusal.Unless(goals.All(goal => Reached(player, goal) >= goal.Parameter), ErrorCode.TargetUnfinished);
        player.Get<GoalProgress>().Chapter++;
        // The row was read before the index went up, so this is the award of the chapter just
        // closed.
        player.Give(Treasury.Reckon(player, chapter.Award));
        return new FinishGoalAck { GoalId = goals.Length == 0 ? 0 : (uint)goals[^1].ID };
    }

    [Answers(MessageId.CSChapterGoalReq)]
    public static SCChapterGoalAck All(Player player) => new() { Chapter = Chapters(player), Goal = Progress(player) };

    public static ChapterAck Chapters(Player player) => Current(player) is not { } chapter ? new ChapterAck() : new ChapterAck
    {
        Chapter =
        {
            new ChapterData
            {
                Type = (uint)chapter.Type,
                Currentid = (uint)chapter.ID,
                Finishids = { Goals(player).Where(goal => Reached(player, goal) >= goal.Parameter).Select(goal => (uint)goal.ID) },
            },
        },
    };

    /// <summary>
    /// Returns null after the last chapter: with 5 NOMAL rows, indexes 0 to 4 give a row and 5
    /// gives null.
    /// </summary>
    private static GoalChapterData? Current(Player player)
    {
        var chapters = player.Realm.Tables.Get<GoalChapterTable>().filter(chapter => chapter.Type == ChapterType.NOMAL);
        return player.Get<GoalProgress>().Chapter < chapters.Count ? chapters[player.Get<GoalProgress>().Chapter] : null;
    }

    /// <summary>
    /// Ids without a row in the goals table are dropped by OfType, so they can't block Finish.
    /// </summary>
    private static IEnumerable<GoalGoalsData> Goals(Player player) =>
        (Current(player)?.Goals ?? []).Select(id => GoalGoalsCustom.findById(player.Realm.Tables.Get<GoalGoalsTable>(), id)).OfType<GoalGoalsData>();

    /// <summary>
    /// The casts to uint? make Max return null instead of throwing when the player has no heroes;
    /// that counts as 0.
    /// </summary>
    private static uint Reached(Player player, GoalGoalsData goal) => goal.Type switch
    {
        GoalType.CAMP_BASE => player.Get<CampYard>().Level(CampType.BaseCamp),
        GoalType.CAMP_MARKET => player.Get<CampYard>().Level(CampType.MarketCamp),
        GoalType.CAMP_FARMLAND => player.Get<CampYard>().Level(CampType.FarmlandCamp),
        GoalType.CAMP_BARRACK => player.Get<CampYard>().Level(CampType.BarrackCamp),
        GoalType.HERO_STAR_UP => player.Heroes.Max(hero => (uint?)hero.StarLevel) ?? 0,
        GoalType.USER_LEVEL => player.Record.Level,
        GoalType.RANK => player.Record.Rank,
        GoalType.CHECK_HERO_LV => player.Heroes.Max(hero => (uint?)hero.Level) ?? 0,
        GoalType.GET_HERO => (uint)player.Heroes.Count,
        _ => player.Get<Deeds>().Ever(goal.Type),
    };
}
