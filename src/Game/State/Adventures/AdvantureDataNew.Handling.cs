using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>Leading the player into an adventure, its talks, and collecting what it has brought.</content>
public sealed partial class AdvantureDataNew
{
    /// <summary>Does what the adventure's kind and state ask for when the player turns to it.</summary>
    /// <param name="isDialogEnd">The player has just heard of it: he is shown what it is about before he is sent anywhere.</param>
    public void AdvEventDealWith(EventData evtData, bool isDialogEnd)
    {
        TargetCityId = 0;
        TargetWAndEId = null;
        var row = evtData.BaseData;
        if (evtData.IsOver || (evtData.Time <= 0 && row.Type == NewAdvEventType.AWARD))
        {
            ReceiveAward(evtData);
            return;
        }

        isFirstReachHero = true;
        switch (row.Type, row.SubType)
        {
            case (NewAdvEventType.CONTINUOUS_BATTLE, >= NewAdvEventSubType.SINGLE_HANDED and <= NewAdvEventSubType.RECYCLE_PROPS) when isDialogEnd:
            case (NewAdvEventType.GOVERNANCE_BATTLE, NewAdvEventSubType.DISPATCH_GOVER_CITIES) when isDialogEnd:
            case (NewAdvEventType.RESOURCE, _) when isDialogEnd:
                MenuManager.Instance.showPage(Const.Menu.PAGE_ADV_INPUIRING_UI, evtData);
                break;
            case (NewAdvEventType.CONTINUOUS_BATTLE, NewAdvEventSubType.LAND_CHALLENGE):
                CheckPanelUI();
                CurrentWareId = evtData.WareId;
                CurrentEventId = evtData.EventId;
                MenuHelper.ShowBattleUI((long)evtData.BattleId, EnterBattleType.NewAdv, isContinuedBattle: true);
                break;
            case (NewAdvEventType.CONTINUOUS_BATTLE, _):
                CheckPanelUI();
                startAdvantureEventBattle(evtData.WareId, evtData.EventId);
                break;
            case (NewAdvEventType.GOVERNANCE_BATTLE, _):
                MenuManager.Instance.showPage(Const.Menu.PAGE_ADV_GOVERNANCE_UI, evtData);
                break;
            case (NewAdvEventType.RESOURCE, _):
                NetHelper.reqResourceDetailInfo(evtData.ResourceId);
                CheckPanelUI();
                startAdvantureEventResource(evtData.ResourceId);
                break;
        }
    }

    /// <summary>Plays the last talk of an adventure and collects it.</summary>
    public void ReceiveAward(EventData evtData) => Talk(evtData, LastWords(evtData), () => advantureEventDone(evtData.WareId, evtData.EventId), [null!], button =>
    {
        if (button == 0)
            Send(Const.UIEvents.EVENT_ON_HIDE_GIVE_AWARD);
        else
            advantureEventDone(evtData.WareId, evtData.EventId);
    });

    /// <summary>Collects all adventures that are over.</summary>
    public void ReceiveAwards() => NetHelper.reqAdvDone(0, 0);

    /// <summary>Shows what an adventure brings at best.</summary>
    public void showAdvantureBaseAward(int eventId)
    {
        if (NewAdvEventTable.Instance.findById(eventId)?.AwardID is [.., var best] && Util.GetListData(best) is [_, _, var award, ..]
            && Util.GetCommonAwardData(award) is { Count: > 0 } items)
            MenuHelper.ShowAwardPage(Util.CreateLocalAward([.. items.Select(i => i.Type)], [.. items.Select(i => i.Id)], [.. items.Select(i => i.Number)]), null);
    }

    /// <summary>Brings the player into the city where an adventure waits for a governor.</summary>
    public void startAdvEventGovernanceCity(int cityId)
    {
        var pages = MenuManager.Instance;
        var isAtHome = cityId == PlayerData.Instance.CampCityId;
        var isAlreadyInside = isAtHome && pages.isPageShowed(Const.Menu.PAGE_CITY);
        if (isAtHome)
            Enter();
        else
            Util.EnterWorld(SetOut);

        void SetOut()
        {
            PlayerData.Instance.IsShowCitysfx = cityId;
            Util.GotoCity(cityId, Enter);
        }

        void Enter() => Util.EnterCity(cityId, () =>
        {
            pages.hidePage(Const.Menu.PAGE_MOVE_INFO);
            pages.hidePage(Const.Menu.PAGE_CITY_OPERATION);
            if (isAlreadyInside)
                Send(Const.UIEvents.EVENT_CITY_UI_EXCUTE_ADV_EVENT);
        });
    }

    /// <summary>How well some heroes fit the last condition of a task; 100 is all that it asks for.</summary>
    public static int GetAllIntergral(IEnumerable<LocalHeroData> heros, IReadOnlyList<string> target) =>
        target is [.., var last] ? GovernanceCondition.Parse(last).Score(heros) : 0;

    /// <summary>Collects an adventure that is over.</summary>
    public void advantureEventDone(int wid, int evtId)
    {
        if (getEvent(wid, evtId) is not { IsOver: true })
        {
            Log.Info($"evtData is null ->WId={wid}->EId={evtId}");
            return;
        }

        MenuHelper.ShowWaiting();
        NetHelper.reqAdvDone(wid, evtId);
    }

    /// <summary>Any question of a kind; 0 when there is none.</summary>
    public int GetQuestionId(int type) =>
        NewAdvQuestionsTable.Instance.filter(row => row.Type == type) is { Count: > 0 } rows ? rows[Chance.Any.Next(rows.Count)].ID : 0;

    /// <summary>The talk that ends an adventure, by how it went.</summary>
    internal static int LastWords(EventData evt) => evt.Status == NewAdvEventState.FINISHED
        ? PlayerData.Instance.AdvDataNew.getAdvEventSuccessDialogId(evt.EventId)
        : PlayerData.Instance.AdvDataNew.getAdvEventFailDialogId(evt.EventId);

    /// <summary>Plays a talk with the adventure's people, before its picture, with its city, item and hero put in.</summary>
    internal static void Talk(EventData evt, int dialog, Action ended, List<string>? buttons = null, Action<int>? pressed = null, bool hasBiography = true)
    {
        var row = evt.BaseData;
        var speaker = NewAdvWareHouseTable.Instance.findById(row.GroupID) is { Type: NewAdvType.HERO } giver ? giver.Producter : -1;
        MenuHelper.ShowDialogPage(
            dialog, ended, selectedCharacter: speaker, selectedCharacterName: Util._T(row.Name), contentProccessor: text => FillIn(evt, text),
            background: row.Background, buttonNames: buttons, btnClickCallBack: pressed, bioBtnCallBack: hasBiography ? static () => { } : null);
    }

    /// <summary>Puts the city, the item and the hero of an adventure into a text.</summary>
    public static string FillIn(EventData evt, string text)
    {
        var items = ItemPropTable.Instance;
        Put("$city$", WorldCityCityTable.Instance.findById(evt.CityId)?.LocName);
        Put("$item$", (items.findById((int)evt.BattleId) ?? items.findById(evt.BaseData.HindInItem.FirstOrDefault()))?.Name);
        Put("$heroname$", HeroHeroClassTable.Instance.findById(evt.BaseData.EnemyTeam)?.Name1);
        return text;

        void Put(string mark, string? key) => text = key == null ? text : text.Replace(mark, Util._T(key));
    }

    private static void AdvEventResource(Const.AdvantureEventArgs order)
    {
        CheckPanelUI();
        startAdvantureEventResource(order.Id);
    }

    private void AdvEventBattle(Const.AdvantureEventArgs order)
    {
        isFirstReachHero = true;
        CheckPanelUI();
        startAdvantureEventBattle(order.WareId, (int)order.Id);
    }

    private void AdvEventDone(Const.AdvantureEventArgs order) => advantureEventDone(order.WareId, (int)order.Id);

    private static void CheckPanelUI()
    {
        MenuManager.Instance.hidePage(Const.Menu.PAGE_ADVANTURE_UI);
        MenuManager.Instance.hidePage(Const.Menu.PAGE_ADV_GOVERNANCE_UI);
        MenuManager.Instance.hidePage(Const.Menu.PAGE_ADVANTURE_EVENT_LIST_UI);
    }

    private static void startAdvantureEventBattle(int wareId, int evtId)
    {
        if (WorldMonsterManager.Instance?.GetWorldMonster(WorldMonster.MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE, (ulong)evtId, wareId) is { } monster)
            Util.EnterWorld(() => WorldManager.Player?.GotoMonster(monster.MonsterId));
        else
            Log.Warning($"invalid adv battle event {evtId}, can't find monster.");
    }

    private static void startAdvantureEventResource(ulong resId)
    {
        if (WorldResourceManager.Instance?.GetPlayerResource(resId) is { } point)
            Util.MoveToTargetPosition(point.Node.Position, () => WorldResource.ShowPage(isOwn: true, resId, isFromList: false));
    }
}
