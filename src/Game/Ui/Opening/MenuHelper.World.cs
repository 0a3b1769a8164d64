using Cacheproto;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <content>Opens dialogs, and pages about cities, battles and quests.</content>
public static partial class MenuHelper
{
    /// <summary>
    /// Closes the page that is open inside the page of the city hall, and opens another one there. If <paramref name="page"/> is empty, no other page
    /// is opened.
    /// </summary>
    public static void SwitchCityHall(string page, object? data = null, ActionResult? shown = null) =>
        Pages.sendEvent(Const.UIEvents.EVENT_BACK_TO_CITY_HALL_ENTRY, new Const.CityHallSwitchPanel(page, data, shown));

    /// <summary>
    /// Shows a dialog, and calls <paramref name="callback"/> at its end. If <paramref name="id"/> is 0, there is no dialog, and <paramref
    /// name="callback"/> is called at once.
    /// </summary>
    public static void ShowDialogPage(
        int id, Action? callback, bool showFriendship = false, int selectedCharacter = -1, string selectedCharacterName = "",
        Func<string, string>? contentProccessor = null, bool canSkip = true, PaintBG background = PaintBG.INVALID,
        IReadOnlyList<string?>? buttonNames = null, Action<int>? btnClickCallBack = null, Action? bioBtnCallBack = null,
        bool isHeroChallenge = false, bool isAutoPlay = false) =>
        ShowTalk(new DialogDataWrapper
        {
            Id = id,
            CallBack = callback,
            ShowFriendship = showFriendship,
            SelectedCharacter = selectedCharacter,
            SelectedCharacterName = selectedCharacterName,
            ContentProccessor = contentProccessor,
            CanSkip = canSkip,
            Background = background,
            ButtonNames = buttonNames,
            ButtonClickCallBack = btnClickCallBack,
            BioBtnCallBack = bioBtnCallBack,
            IsHeroChallenge = isHeroChallenge,
            IsAutoPlay = isAutoPlay,
        });

    /// <summary>Shows a dialog with the given settings.</summary>
    public static void ShowTalk(DialogDataWrapper talk)
    {
        if (talk.Id > 0)
            Pages.showPageInTurn(PAGE_DIALOG, talk);
        else
            talk.CallBack?.Invoke();
    }

    public static void ShowAdvantureEventInfo(int evtId, Action<bool>? cb) =>
        Pages.showPage(PAGE_ADV_EVENT_INFO, new AdvantureEventInfoUIData { EventId = evtId, Callback = cb });

    public static void ShowQuestResultPage(DoQuestAck message, IReadOnlyList<LocalHeroData> oldHeroes) =>
        Pages.showPage(PAGE_QUEST_RESULT, new QuestResultDataWrapper { Message = message, OldHeroes = oldHeroes });

    public static void ShowVSChooseHeroPage(VSType type, int id, int wid = 0, int eid = 0, ulong heroChallengeId = 0, bool s = false) =>
        Pages.showPage(PAGE_VS_CHOOSE_HERO, new VSChooseHeroDataWrapper
        {
            VSType = type,
            Id = id,
            wareId = wid,
            eventId = eid,
            HeroChallengeId = heroChallengeId,
            isSpeciall = s,
        });

    public static void ShowBattleInfo(
        long battleId = -1, EnterBattleType battleType = EnterBattleType.Pve, bool isContinuedBattle = false, bool cannotClose = false,
        int actid = 0, int diff = 0) =>
        Pages.showPage(PAGE_BATTLE_INFO, new EnterBattleData(battleId, battleType, cannotClose, isContinuedBattle, actid, diff));

    /// <summary>Requests the enemy's troops, and then opens the page on which the player prepares the battle.</summary>
    public static void ShowBattleUI(
        long battleId = -1, EnterBattleType battleType = EnterBattleType.Pve, bool isContinuedBattle = false, bool cannotClose = false,
        int actid = 0, int diff = 0)
    {
        var model = Player;
        BeginQuestion(MessageId.ReqBattle, () => model.OnBattleInfoChange.Remove(Take));
        model.OnBattleInfoChange.Add(Take);
        NetHelper.reqBattle(battleId);

        void Take(long id)
        {
            if (id != battleId)
                return;
            EndQuestion();
            ShowBattleInfo(battleId, battleType, isContinuedBattle, cannotClose, actid, diff);
        }
    }

    public static void ShowPvpFormationSettings(
        long battleId = -1, EnterBattleType battleType = EnterBattleType.Pve, bool isContinuedBattle = false, bool cannotClose = false,
        RankInfo? rankInfo = null) =>
        Pages.showPage(PAGE_PVP_FORMATION_SETTING, new EnterBattleData(battleId, battleType, cannotClose, isContinuedBattle, RankInfo: rankInfo));

    /// <summary>Requests the state of a war and opens the war's page. Before the war begins, the page shows the preparation.</summary>
    public static void AskForWorldWarPage(ulong id)
    {
        var request = new ReqWorldWarInfo { WorldWarId = id };
        OpenQuestions.Send(request, done => NetHelper.send(NetRpc.Create(MessageId.ReqWorldWarInfo, request, done)), reply =>
        {
            if (reply.Error == Protocol.ErrorCode.NoError)
                ShowWorldWarPage(reply.GetData<WorldWarInfoAck>()!);
            else if (reply.Error == Protocol.ErrorCode.WorldWarSceneNotStart)
                ShowWorldWarPage(id);
        }, showsError: false);
    }

    /// <summary>Opens the page of a war that hasn't begun.</summary>
    public static void ShowWorldWarPage(ulong id) =>
        Pages.showPage(PAGE_WORLD_WAR, new WorldWarInfoDataWrapper(WorldWarInfoShowType.Prepare, id, null, null));

    /// <summary>Opens the page of a war that has begun, after updating <see cref="WorldData"/> with the server's reply.</summary>
    public static void ShowWorldWarPage(WorldWarInfoAck ack)
    {
        WorldData.Instance.UpdateWorldWarInfo(ack);
        Pages.showPage(PAGE_WORLD_WAR, new WorldWarInfoDataWrapper(WorldWarInfoShowType.Begin, ack.WorldWarId, ack, null));
    }

    /// <summary>Opens the page of a war that is over.</summary>
    public static void ShowWorldWarPage(SCGetWorldWarDetailLog ack) =>
        Pages.showPage(PAGE_WORLD_WAR, new WorldWarInfoDataWrapper(WorldWarInfoShowType.End, ack.Warinfo.Scene.Worldwarid, null, ack));

    public static void ShowCityOperationPage(int cityId, bool isShowfx = false) => ShowCityOperationPage(cityId, null, isShowfx);

    /// <summary>Opens the page of a city on the map. Does nothing while the camp is open.</summary>
    public static void ShowCityOperationPage(int cityId, ActionResult? callBack, bool isShowfx = false)
    {
        if (!Pages.isPageShowed(PAGE_CAMP))
            Pages.showPage(PAGE_CITY_OPERATION, new DataWrapper<int, bool>(cityId, isShowfx), callBack);
    }

    public static void ShowCityTroopListPage(int cityId, bool isAttack = false) =>
        Pages.showPage(PAGE_BORDER_TROOP_LIST, new DataWrapper<int, bool>(cityId, isAttack));

    public static void ShowPlayerResourceChoosePage(string pageName, ulong id, IEnumerable<int>? selectIds = null, bool defence = false, int ResType = 0) =>
        Pages.showPage(PAGE_PLAYER_RESOURCE_CHOOSE, new PlayerResourceChooseDataWrapper
        {
            PageName = pageName,
            Id = id,
            isDefence = defence,
            ResType = ResType,
            SelectIds = [.. selectIds ?? []],
        });
}
