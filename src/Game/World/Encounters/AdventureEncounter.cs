using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Game.World;

/// <summary>Runs an adventure beside a road: bandits, an army, a duel, a question, or someone who asks for an item.</summary>
internal sealed class AdventureEncounter(WorldPlayerNew avatar)
{
    /// <summary>Number of the dialog's first button, which hands in the wanted item or shows how to get it.</summary>
    private const int GetButton = 1;
    private const int CloseButton = 2;

    private const int FullScore = 100;

    /// <summary>
    /// The subscription to the event that the encounter is waiting for: the player's answer to a question, or news from the server.
    /// </summary>
    private readonly Following waiting = new();

    /// <summary>
    /// The question that the player was asked last. If the player returns to the same adventure, this question is asked again. <c>Ware</c> and
    /// <c>Event</c> identify the adventure.
    /// </summary>
    private (int Ware, int Event, int Question) asked;

    private static AdvantureDataNew Adventures => Player.AdvDataNew;

    public void Begin(WorldMonster figure, bool returnFromBattle)
    {
        if (!Adventures.isFirstReachHero)
        {
            Adventures.isFirstReachHero = true;
            return;
        }

        if (Adventures.getEvent(figure.WareId, (int)figure.DataUID) is not { BaseData.Type: NewAdvEventType.CONTINUOUS_BATTLE } adventure)
            return;
        if (adventure.BaseData.SubType is not (>= NewAdvEventSubType.SINGLE_HANDED and <= NewAdvEventSubType.RECYCLE_PROPS))
        {
            Fight(figure, adventure, returnFromBattle);
            return;
        }

        var talk = returnFromBattle ? AdvantureDataNew.LastWords(adventure) : Adventures.getAdvEvtDialogId(adventure.EventId);
        if (adventure.BaseData.SubType == NewAdvEventSubType.RECYCLE_PROPS)
            AdvantureDataNew.Talk(adventure, talk, GoOn, HandInButtons(adventure), button => HandIn(adventure, button), hasBiography: false);
        else
            AdvantureDataNew.Talk(adventure, talk, GoOn);

        void GoOn()
        {
            if (adventure.IsOver)
                avatar.GotoNearestCity();
            else if (adventure.BaseData.SubType == NewAdvEventSubType.ARMY_BATTLE)
                Fight(figure, adventure, returnFromBattle);
            else if (adventure.BaseData.SubType == NewAdvEventSubType.SINGLE_HANDED)
                MenuHelper.ShowVSChooseHeroPage(VSType.NEWADV, (int)adventure.EnemyTeamId, adventure.WareId, adventure.EventId);
            else if (adventure.BaseData.SubType == NewAdvEventSubType.ESSAY_QUESTION)
                QuestionDealWith(adventure);
        }
    }

    private static int WantedItem(Adventure adventure) => adventure.BaseData.HindInItem.FirstOrDefault();

    private static List<string> HandInButtons(Adventure adventure) =>
    [
        Util._T(Player.GetPropByid(WantedItem(adventure))?.Number > 0 ? "LOC_UI_ADV_DIALOG_HANDIN_ITEM_LABEL" : "LOC_UI_FONT_SANS_GENERALS_GET_WAY"),
        Util._T("LOC_UI_FONT_SANS_ADVANTURE_LAST_DEAL"),
    ];

    private static void PutOff() => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_ON_HIDE_GIVE_AWARD);

    private void Fight(WorldMonster figure, Adventure adventure, bool returnFromBattle)
    {
        if (adventure.Status != NewAdvEventState.OCCURS || returnFromBattle)
        {
            avatar.GotoNearestCity();
            return;
        }

        MonsterEncounter.Announce(figure);
        MenuHelper.ShowBattleUI((long)adventure.BattleId, EnterBattleType.NewAdv, isContinuedBattle: true);
    }

    private void HandIn(Adventure adventure, int button)
    {
        if (button == CloseButton)
        {
            Adventures.applyEvent(adventure.WareId, adventure.EventId);
            avatar.GotoNearestCity();
        }
        else if (button != GetButton)
        {
            PutOff();
        }
        else if ((Player.GetPropByid((int)adventure.BattleId) ?? Player.GetPropByid(WantedItem(adventure))) is not { Number: > 0 })
        {
            MenuHelper.ShowGetWayMessageBoxUI(WantedItem(adventure), SourceItemType.ITEM, varType: AwardItemType.ITEM);
        }
        else
        {
            AwaitNews(Const.UIEvents.ADVANTURE_EVENT_DI_DATA, adventure, () => Adventures.advantureEventDone(adventure.WareId, adventure.EventId));
            NetHelper.reqDoAdvEvent(adventure.WareId, adventure.EventId, null);
        }
    }

    private void QuestionDealWith(Adventure adventure)
    {
        // Questions are chosen at random. But if this is the same adventure as last time, ask the same question again.
        var isReturn = (asked.Ware, asked.Event) == (adventure.WareId, adventure.EventId);
        if (!isReturn)
            asked = (adventure.WareId, adventure.EventId, Adventures.GetQuestionId(adventure.BaseData.Questions));
        adventure.QuestionId = asked.Question;
        AdvantureDataNew.PutQuestion(adventure, waiting, answer => Judge(adventure, answer));
    }

    /// <summary>Checks the player's answer. Only a correct answer is sent to the server. After a wrong one, the player may try again.</summary>
    private void Judge(Adventure adventure, int answer)
    {
        if (avatar.IsDestroyed || NewAdvQuestionsTable.Instance.find(row => row.ID == adventure.QuestionId) is not { } question)
            return;
        if (question.Answer != answer)
        {
            DealWithResult(adventure);
            return;
        }

        AwaitNews(Const.UIEvents.ADVATURE_EVENT_CHENGE_STATE, adventure, () => DealWithResult(adventure));
        NetHelper.reqUpdateEventInfo(adventure.WareId, adventure.EventId, (uint)NewAdvEventState.FINISHED, FullScore);
    }

    private static void DealWithResult(Adventure asked)
    {
        var adventure = Adventures.getEvent(asked.WareId, asked.EventId) ?? asked;
        var isCollected = false;
        AdvantureDataNew.Talk(adventure, AdvantureDataNew.LastWords(adventure), Collect, [null!], _ => Collect());

        void Collect()
        {
            if (Adventures.getEvent(adventure.WareId, adventure.EventId) is not { IsOver: true })
            {
                PutOff();
            }
            else if (!isCollected)
            {
                isCollected = true;
                Adventures.advantureEventDone(adventure.WareId, adventure.EventId);
            }
        }
    }

    private void AwaitNews(string name, Adventure adventure, Action use) => AdvantureDataNew.AwaitNews(adventure, name, waiting, () =>
    {
        if (!avatar.IsDestroyed)
            use();
    });
}
