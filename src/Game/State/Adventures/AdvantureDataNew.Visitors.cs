using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>Those who come to the camp by themselves: their first words, and the one question that a scholar asks.</content>
public sealed partial class AdvantureDataNew
{
    private const int RightScore = 100;
    private const int WrongScore = 60;

    /// <summary>Who asks when the adventure's giver has nobody of their own.</summary>
    private const int AnyHero = 1;

    /// <summary>Holds the step of a question that is waited for. A new game entry ends it.</summary>
    private static readonly Following question = new();

    /// <summary>Plays the talk with which an adventure begins.</summary>
    public void Introduce(EventData evtData, Action ended) => Talk(evtData, getAdvEvtDialogId(evtData.EventId), ended);

    /// <summary>Asks a question in place of any that is open, reports the answer and collects what it has earned.</summary>
    public void RecordAnswerQuestion(EventData evtData)
    {
        evtData.QuestionId = GetQuestionId(evtData.BaseData.Questions);
        question.End();
        question.Hear(Const.UIEvents.EVENT_QUESTION_ANSWER_RETURN_RESULT, args => OnAnswerQuestionAck(evtData, args));
        question.Hear(Const.UIEvents.EVENT_QUESTION_ANSWER_CLOSE, question.End);
        MenuManager.Instance.showPage(Const.Menu.PAGE_QUESTION_ANSWER_PANEL, new MenuHelper.QuestionAnswerPanelWrapper
        {
            HeroClass = NewAdvWareHouseTable.Instance.findById(evtData.WareId)?.Producter ?? AnyHero,
            QaId = evtData.QuestionId,
        });
    }

    private static void OnAnswerQuestionAck(EventData evtData, EventArgs args)
    {
        question.End();
        if (args is not Const.QuestionAnswerResultEvent answer || NewAdvQuestionsTable.Instance.find(row => row.ID == evtData.QuestionId) is not { } asked)
            return;
        MenuManager.Instance.hidePage(Const.Menu.PAGE_QUESTION_ANSWER_PANEL);
        question.Hear<Const.AdvEventChangeState>(Const.UIEvents.ADVATURE_EVENT_CHENGE_STATE, told => OnAdvChangeStateEvent(evtData, told));
        NetHelper.reqUpdateEventInfo(evtData.WareId, evtData.EventId, (uint)NewAdvEventState.FINISHED, asked.Answer == answer.Result ? RightScore : WrongScore);
    }

    /// <summary>The server may refuse the answer, because the adventure has run out: then the next news is about another.</summary>
    private static void OnAdvChangeStateEvent(EventData answered, Const.AdvEventChangeState told)
    {
        if (!told.IsAbout(answered))
            return;
        question.End();
        NetHelper.reqAdvDone(told.evt.Wid, told.evt.Eid);
    }
}
