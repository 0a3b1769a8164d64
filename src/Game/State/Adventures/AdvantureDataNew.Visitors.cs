using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>The questions of adventures, and those who come to the camp by themselves: their first words, and what a scholar asks.</content>
public sealed partial class AdvantureDataNew
{
    private const int RightScore = 100;
    private const int WrongScore = 60;

    /// <summary>Who asks when the adventure's giver has nobody of their own.</summary>
    private const int AnyHero = 1;

    /// <summary>Holds the step of the scholar's question that is waited for. A new game entry ends it.</summary>
    private static readonly Following question = new();

    /// <summary>Plays the talk with which an adventure begins.</summary>
    public void Introduce(EventData evtData, Action ended) => Talk(evtData, getAdvEvtDialogId(evtData.EventId), ended);

    /// <summary>Asks a question in place of any that is open, reports the answer and collects what it has earned.</summary>
    public void RecordAnswerQuestion(EventData evtData)
    {
        evtData.QuestionId = GetQuestionId(evtData.BaseData.Questions);
        PutQuestion(evtData, question, answer => ReportAnswer(evtData, answer));
    }

    /// <summary>Has the adventure's giver ask its question. Nobody waits any more when the page is left without an answer.</summary>
    internal static void PutQuestion(EventData evtData, Following waiting, Action<int> answered)
    {
        waiting.End();
        waiting.Hear<Const.QuestionAnswerResultEvent>(Const.UIEvents.EVENT_QUESTION_ANSWER_RETURN_RESULT, answer =>
        {
            waiting.End();
            answered(answer.Result);
        });
        waiting.Hear(Const.UIEvents.EVENT_QUESTION_ANSWER_CLOSE, waiting.End);
        MenuManager.Instance.showPage(Const.Menu.PAGE_QUESTION_ANSWER_PANEL, new MenuHelper.QuestionAnswerPanelWrapper
        {
            HeroClass = NewAdvWareHouseTable.Instance.findById(evtData.WareId)?.Producter ?? AnyHero,
            QaId = evtData.QuestionId,
        });
    }

    /// <summary>Hears the next such news of an adventure. A server that refuses sends none, so news of others are passed over.</summary>
    internal static void AwaitNews(EventData evtData, string name, Following waiting, Action use)
    {
        waiting.End();
        waiting.Hear<Const.AdvEventChangeState>(name, news =>
        {
            if (!news.IsAbout(evtData))
                return;
            waiting.End();
            use();
        });
    }

    private static void ReportAnswer(EventData evtData, int answer)
    {
        if (NewAdvQuestionsTable.Instance.find(row => row.ID == evtData.QuestionId) is not { } asked)
            return;
        AwaitNews(evtData, Const.UIEvents.ADVATURE_EVENT_CHENGE_STATE, question, () => NetHelper.reqAdvDone(evtData.WareId, evtData.EventId));
        NetHelper.reqUpdateEventInfo(evtData.WareId, evtData.EventId, (uint)NewAdvEventState.FINISHED, asked.Answer == answer ? RightScore : WrongScore);
    }
}
