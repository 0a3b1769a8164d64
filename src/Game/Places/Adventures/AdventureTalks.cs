using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Game.State;

/// <summary>The talks and questions of adventures, also of those who come to the camp by themselves.</summary>
public static class AdventureTalks
{
    private const int RightScore = 100;
    private const int WrongScore = 60;

    /// <summary>Who asks when the adventure's giver has nobody of their own.</summary>
    private const int AnyHero = 1;

    /// <summary>Holds the step of the scholar's question that is waited for. A new game entry ends it.</summary>
    private static readonly Following question = new();

    extension(AdvantureDataNew adventures)
    {
        /// <summary>Plays the talk with which an adventure begins.</summary>
        public void Introduce(Adventure evtData, Action ended) =>
            AdvantureDataNew.Talk(evtData, adventures.getAdvEvtDialogId(evtData.EventId), ended);

        /// <summary>Asks a question in place of any that is open, reports the answer and collects what it has earned.</summary>
        public void RecordAnswerQuestion(Adventure evtData)
        {
            evtData.QuestionId = adventures.GetQuestionId(evtData.BaseData.Questions);
            AdvantureDataNew.PutQuestion(evtData, question, answer => ReportAnswer(evtData, answer));
        }

        /// <summary>Plays a talk with the adventure's people, before its picture, with its city, item and hero put in.</summary>
        public static void Talk(
            Adventure evt, int dialog, Action ended, List<string>? buttons = null, Action<int>? pressed = null, bool hasBiography = true)
        {
            var row = evt.BaseData;
            var speaker = NewAdvWareHouseTable.Instance.findById(row.GroupID) is { Type: NewAdvType.HERO } giver ? giver.Producter : -1;
            MenuHelper.ShowDialogPage(
                dialog, ended, selectedCharacter: speaker, selectedCharacterName: Util._T(row.Name),
                contentProccessor: text => AdvantureDataNew.FillIn(evt, text), background: row.Background, buttonNames: buttons,
                btnClickCallBack: pressed, bioBtnCallBack: hasBiography ? static () => { } : null);
        }

        /// <summary>Has the adventure's giver ask its question. Nobody waits any more when the page is left without an answer.</summary>
        public static void PutQuestion(Adventure evtData, Following waiting, Action<int> answered)
        {
            waiting.End();
            waiting.Hear<Const.QuestionAnswerResultEvent>(Const.UIEvents.EVENT_QUESTION_ANSWER_RETURN_RESULT, answer =>
            {
                waiting.End();
                answered(answer.Result);
            });
            waiting.Hear(Const.UIEvents.EVENT_QUESTION_ANSWER_CLOSE, waiting.End);
            var giver = NewAdvWareHouseTable.Instance.findById(evtData.WareId);
            MenuManager.Instance.showPage(Const.Menu.PAGE_QUESTION_ANSWER_PANEL, new MenuHelper.QuestionAnswerPanelWrapper
            {
                HeroClass = giver?.Producter ?? AnyHero,
                Talk = giver is { Type: NewAdvType.HERO } ? 0 : evtData.BaseData.Talk.FirstOrDefault(),
                QaId = evtData.QuestionId,
            });
        }

        /// <summary>Hears the next such news of an adventure. A server that refuses sends none, so news of others are passed over.</summary>
        public static void AwaitNews(Adventure evtData, string name, Following waiting, Action use)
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
    }

    /// <summary>Nobody waits for the answer to a question of a former model.</summary>
    internal static void Forget() => question.End();

    private static void ReportAnswer(Adventure evtData, int answer)
    {
        if (NewAdvQuestionsTable.Instance.find(row => row.ID == evtData.QuestionId) is not { } asked)
            return;
        AdvantureDataNew.AwaitNews(
            evtData, Const.UIEvents.ADVATURE_EVENT_CHENGE_STATE, question, () => NetHelper.reqAdvDone(evtData.WareId, evtData.EventId));
        NetHelper.reqUpdateEventInfo(evtData.WareId, evtData.EventId, (uint)NewAdvEventState.FINISHED, asked.Answer == answer ? RightScore : WrongScore);
    }
}
