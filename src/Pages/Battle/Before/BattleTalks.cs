/*
 * Opens the closing dialogue of a quest or adventure battle and fills in its placeholders.
 * EndQuest hands the caller's callback to the dialogue, which carries the game on from there.
 * EndAdventure finds the fought event through the current ids in the shared adventure data, and
 * DealWithAdvBattle shows its dialogue. If that event is finished or expired, the dialogue also
 * reports it to the server as done.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>What is said when the battle of a quest or of an adventure is over.</summary>
internal static class BattleTalks
{
    private const int None = -1;

    private static AdvantureDataNew Adventures => PlayerData.Instance.AdvDataNew;

    public static void EndQuest(LocalQuestData quest, Action ended)
    {
        var talks = DialogQuestDialogTable.Instance.findByIdAndType((int)quest.QuestType, QuestDialogType.EndSucc)?.Dialogs ?? [];
        var chosen = quest.QuestData!.Dialog;
        // Dialog is an index into the dialogues of this quest type. An index past the end falls
        // back to the first: with 3 dialogues, 5 gives the one at index 0.
        MenuHelper.ShowDialogPage(chosen < talks.Length ? talks[chosen] : talks.FirstOrDefault(), ended, contentProccessor: line =>
            line.Replace("$city$", quest.GetCityString()).Replace("$playername$", PlayerData.Instance.PlayerName));
    }

    /// <summary>The event whose battle was going on, if there is one, has its last word.</summary>
    public static void EndAdventure()
    {
        if (Adventures.CurrentWareId == None || Adventures.CurrentEventId == None)
            return;
        if (Adventures.getEvent(Adventures.CurrentWareId, Adventures.CurrentEventId) is { } fought)
            DealWithAdvBattle(fought);
        // Cleared even if no event was found, so that another call stops at the check above. The
        // dialogue's callbacks keep their own reference to the event and don't need these ids.
        Adventures.CurrentWareId = Adventures.CurrentEventId = None;
    }

    private static void DealWithAdvBattle(AdvantureDataNew.EventData evt)
    {
        var row = evt.BaseData;
        var isOver = evt.Status is NewAdvEventState.FINISHED or NewAdvEventState.EXPIRED;
        // Shared by the callbacks below. Both the dialogue's end and its button call Collect, and
        // this flag makes sure that the request goes out only once.
        var isCollected = false;
        MenuHelper.ShowDialogPage(
            evt.Status == NewAdvEventState.FINISHED ? Adventures.getAdvEventSuccessDialogId(evt.EventId) : Adventures.getAdvEventFailDialogId(evt.EventId),
            Collect,
            selectedCharacter: NewAdvWareHouseTable.Instance.findById(row.GroupID) is { Type: NewAdvType.HERO } keeper ? keeper.Producter : None,
            selectedCharacterName: Util._T(row.Name),
            contentProccessor: line => FillIn(line, evt),
            background: row.Background,
            buttonNames: [""],
            btnClickCallBack: _ =>
            {
                Collect();
                // Collect does nothing for an event that isn't over, so in that case the button
                // sends this event instead.
                if (!isOver)
                    MenuManager.Instance.sendEvent("on_hide_give_award");
            });

        void Collect()
        {
            if (!isOver || isCollected)
                return;
            isCollected = true;
            MenuHelper.ShowWaiting();
            NetHelper.reqAdvDone(evt.WareId, evt.EventId);
        }
    }

    private static string FillIn(string line, AdvantureDataNew.EventData evt)
    {
        var items = ItemPropTable.Instance;
        line = Put(line, "$city$", WorldCityCityTable.Instance.findById(evt.CityId)?.LocName);
        // BattleId is tried as an item id first. If no item has it, the first entry of HindInItem
        // is used.
        line = Put(line, "$item$", (items.findById((int)evt.BattleId) ?? items.findById(evt.BaseData.HindInItem.FirstOrDefault()))?.Name);
        return Put(line, "$heroname$", HeroHeroClassTable.Instance.findById(evt.BaseData.EnemyTeam)?.Name1);
    }

    /// <summary>
    /// The key is translated before it goes into the line. A null key, from a lookup that found no
    /// row, leaves the line unchanged.
    /// </summary>
    private static string Put(string line, string placeholder, string? key) => key == null ? line : line.Replace(placeholder, Util._T(key));
}
