using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>Answers requests about the goals, which are grouped into chapters.</summary>
internal static class GoalAnswers
{
    [Answers(MessageId.ReqGoal)]
    public static GoalAck Progress(Player player) => player.Get<GoalProgress>().ShowGoals();

    public static ChapterAck Chapters(Player player) => new() { Chapter = { player.Get<GoalProgress>().ShowChapter() } };

    [Answers(MessageId.CSChapterGoalReq)]
    private static SCChapterGoalAck All(Player player) => new() { Chapter = Chapters(player), Goal = Progress(player) };

    /// <summary>Gives the award of a completed goal. If the player has several awards to collect, gives that of the first goal.</summary>
    [Answers(MessageId.ReqFinishGoal)]
    private static FinishGoalAck Finish(Player player)
    {
        var own = player.Get<GoalProgress>();
        var goal = own.FirstDue ?? throw new Refusal(ErrorCode.TargetUnfinished);
        own.Claim(goal);
        return new FinishGoalAck { GoalId = (uint)goal.ID };
    }

    /// <summary>Gives the award of the given goal, or of the chapter if no goal is given.</summary>
    [Answers(MessageId.ChapterAwardReq)]
    private static ChapterData Claim(Player player, ChapterAwardReq request)
    {
        var own = player.Get<GoalProgress>();
        var current = own.ShowChapter().Currentid;
        Refusal.Unless(request.Chapterid == current, request.Chapterid < current ? ErrorCode.AwardAlreadyGet : ErrorCode.TargetUnfinished);
        if (request.Goalid == 0)
            return own.Close();
        own.Claim(own.Goals.Find(goal => goal.ID == request.Goalid) ?? throw new Refusal(ErrorCode.TargetUnfinished));
        return own.ShowChapter();
    }
}
