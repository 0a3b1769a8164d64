using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Game.State;

/// <summary>Takes the player into an adventure, and collects its award.</summary>
public static class AdventureWays
{
    /// <summary>Holds the subscriptions to the events of the current player's adventures.</summary>
    private static readonly Following orders = new();

    extension(AdvantureDataNew adventures)
    {
        /// <summary>
        /// Continues an adventure that the player has selected. The next step depends on the adventure's type and state. For example, a battle
        /// starts, or the player gets the award.
        /// </summary>
        /// <param name="isDialogEnd">True if the player has just seen the opening dialog. For some adventures, the next step is then a page with
        /// details. The adventure continues when the player sets out from that page.</param>
        public void AdvEventDealWith(Adventure evtData, bool isDialogEnd)
        {
            adventures.TargetCityId = 0;
            adventures.TargetWAndEId = null;
            var row = evtData.BaseData;
            if (evtData.IsOver || (evtData.Time <= 0 && row.Type == NewAdvEventType.AWARD))
            {
                adventures.ReceiveAward(evtData);
                return;
            }

            adventures.isFirstReachHero = true;
            switch (row.Type, row.SubType)
            {
                case (NewAdvEventType.CONTINUOUS_BATTLE, >= NewAdvEventSubType.SINGLE_HANDED and <= NewAdvEventSubType.RECYCLE_PROPS) when isDialogEnd:
                case (NewAdvEventType.GOVERNANCE_BATTLE, NewAdvEventSubType.DISPATCH_GOVER_CITIES) when isDialogEnd:
                case (NewAdvEventType.RESOURCE, _) when isDialogEnd:
                    MenuManager.Instance.showPage(Const.Menu.PAGE_ADV_INPUIRING_UI, evtData);
                    break;
                case (NewAdvEventType.CONTINUOUS_BATTLE, NewAdvEventSubType.LAND_CHALLENGE):
                    CloseLists();
                    adventures.CurrentWareId = evtData.WareId;
                    adventures.CurrentEventId = evtData.EventId;
                    MenuHelper.ShowBattleUI((long)evtData.BattleId, EnterBattleType.NewAdv, isContinuedBattle: true);
                    break;
                case (NewAdvEventType.CONTINUOUS_BATTLE, _):
                    Lead(Const.UIEvents.EVENT_ADVANTURE_EVENT_BATTLE, (ulong)evtData.EventId, evtData.WareId);
                    break;
                case (_, NewAdvEventSubType.KNOWLEDGE_QA):
                    adventures.RecordAnswerQuestion(evtData);
                    break;
                case (NewAdvEventType.GOVERNANCE_BATTLE, _):
                    MenuManager.Instance.showPage(Const.Menu.PAGE_ADV_GOVERNANCE_UI, evtData);
                    break;
                case (NewAdvEventType.RESOURCE, _):
                    NetHelper.reqResourceDetailInfo(evtData.ResourceId);
                    Lead(Const.UIEvents.EVENT_ADVANTURE_EVENT_RESOURCE, evtData.ResourceId, evtData.WareId);
                    break;
            }
        }

        /// <summary>Shows the last dialog of an adventure and collects its award.</summary>
        public void ReceiveAward(Adventure evtData) => AdvantureDataNew.Talk(
            evtData, AdvantureDataNew.LastWords(evtData), () => adventures.advantureEventDone(evtData.WareId, evtData.EventId), [null!], button =>
            {
                if (button == 0)
                    NamedEvents.Send(Const.UIEvents.EVENT_ON_HIDE_GIVE_AWARD);
                else
                    adventures.advantureEventDone(evtData.WareId, evtData.EventId);
            });

        /// <summary>If the player has successfully completed an adventure, tells them where to collect its award.</summary>
        public void TellOfAward()
        {
            if (adventures.GetIsHaveCompleteAdvEvent())
                MenuHelper.ShowHintPage(HintType.HINT_RESOURCE, Util._T("LOC_UI_HINT_ADVENTURE"));
        }

        /// <summary>Shows the best possible award of an adventure.</summary>
        public void showAdvantureBaseAward(int eventId)
        {
            if (NewAdvEventTable.Instance.findById(eventId)?.AwardID is [.., var best] && Util.GetListData(best) is [_, _, var award, ..]
                && Util.GetCommonAwardData(award) is { Count: > 0 } items)
            {
                MenuHelper.ShowAwardPage(Util.CreateLocalAward([.. items.Select(i => i.Type)], [.. items.Select(i => i.Id)], [.. items.Select(i => i.Number)]), null);
            }
        }

        /// <summary>Takes the player into a city that they must govern for an adventure.</summary>
        public void startAdvEventGovernanceCity(int cityId)
        {
            var pages = MenuManager.Instance;
            var isAtHome = cityId == Player.CampCityId;
            var isAlreadyInside = isAtHome && pages.isPageShowed(Const.Menu.PAGE_CITY);
            if (isAtHome)
                Enter();
            else
                Util.EnterWorld(SetOut);

            void SetOut()
            {
                Player.IsShowCitysfx = cityId;
                Util.GotoCity(cityId, Enter);
            }

            void Enter() => Util.EnterCity(cityId, () =>
            {
                pages.hidePage(Const.Menu.PAGE_MOVE_INFO);
                pages.hidePage(Const.Menu.PAGE_CITY_OPERATION);
                if (isAlreadyInside)
                    NamedEvents.Send(Const.UIEvents.EVENT_CITY_UI_EXCUTE_ADV_EVENT);
            });
        }

        /// <summary>Collects the award of a finished adventure.</summary>
        public void advantureEventDone(int wid, int evtId)
        {
            if (adventures.getEvent(wid, evtId) is not { IsOver: true })
            {
                Log.Info($"evtData is null ->WId={wid}->EId={evtId}");
                return;
            }

            MenuHelper.ShowWaiting();
            NetHelper.reqAdvDone(wid, evtId);
        }
    }

    /// <summary>
    /// Subscribes to the adventure events of a new PlayerData, and unsubscribes from those of the previous one. Call this each time PlayerData is
    /// replaced.
    /// </summary>
    internal static void Serve(AdvantureDataNew adventures)
    {
        orders.End();
        orders.Hear(adventures.OnAnswered, MenuHelper.HideWaiting);
        orders.Hear(adventures.OnProgress, adventures.TellOfAward);
        orders.Hear<Const.AdvantureEventArgs>(
            Const.UIEvents.EVENT_ADVANTURE_EVENT_DONE, order => adventures.advantureEventDone(order.WareId, (int)order.Id));
    }

    /// <summary>Closes the adventure pages that cover the map.</summary>
    public static void CloseLists()
    {
        MenuManager.Instance.hidePage(Const.Menu.PAGE_ADVANTURE_UI);
        MenuManager.Instance.hidePage(Const.Menu.PAGE_ADV_GOVERNANCE_UI);
        MenuManager.Instance.hidePage(Const.Menu.PAGE_ADVANTURE_EVENT_LIST_UI);
    }

    /// <summary>Sends the player to the enemies of an adventure, or shows the adventure's resource point on the map.</summary>
    /// <param name="way">Name of the event that tells the map what to do: <c>EVENT_ADVANTURE_EVENT_BATTLE</c> for enemies,
    /// <c>EVENT_ADVANTURE_EVENT_RESOURCE</c> for a resource point.</param>
    /// <param name="id">For enemies, the id of the adventure. For a resource point, the id of that point.</param>
    private static void Lead(string way, ulong id, int wareId) => NamedEvents.Send(way, new Const.AdvantureEventArgs(id, wareId, 0, static () => { }));
}
