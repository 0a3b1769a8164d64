using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Game.State;

/// <summary>Shows the dialogs and questions of adventures, on the map and in the camp.</summary>
public static class AdventureTalks
{
    private const int RightScore = 100;
    private const int WrongScore = 60;
    private const int DefaultHeroClass = 1;

    /// <summary>Waits for the player's answer to the current question, and then for the server's reply to this answer.</summary>
    private static readonly Following question = new();

    extension(AdvantureDataNew adventures)
    {
        /// <summary>Shows the opening dialog of an adventure.</summary>
        public void Introduce(Adventure evtData, Action ended) =>
            AdvantureDataNew.Talk(evtData, adventures.getAdvEvtDialogId(evtData.EventId), ended);

        /// <summary>Asks a question, reports the answer to the server and collects the award. Replaces a question that is still open.</summary>
        public void RecordAnswerQuestion(Adventure evtData)
        {
            evtData.QuestionId = adventures.GetQuestionId(evtData.BaseData.Questions);
            AdvantureDataNew.PutQuestion(evtData, question, answer => ReportAnswer(evtData, answer));
        }

        /// <summary>
        /// Shows a dialog with the adventure's character in front of the adventure's background picture. Fills the names of the adventure's city,
        /// item and hero into the text.
        /// </summary>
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

        /// <summary>
        /// Shows a question by the adventure's character. If the player closes the page without an answer, <paramref name="answered"/> isn't called.
        /// </summary>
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
                HeroClass = giver?.Producter ?? DefaultHeroClass,
                Talk = giver is { Type: NewAdvType.HERO } ? 0 : evtData.BaseData.Talk.FirstOrDefault(),
                QaId = evtData.QuestionId,
            });
        }

        /// <summary>
        /// Calls <paramref name="use"/> when the server has accepted a request about the adventure. If the server refuses the request, <paramref
        /// name="use"/> isn't called.
        /// </summary>
        /// <param name="name">Name of the event that the game raises when the request is accepted.</param>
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

    /// <summary>Call this when the player enters the game again. Stops waiting for the answer to a question that was asked before.</summary>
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
