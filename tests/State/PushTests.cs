/*
 * Runs a table of pushes against a freshly logged-in client, one test per row. For each row the
 * test logs in with the same snapshot, sends the messages that prepare the row, subscribes to the
 * event and sends the push itself. It then checks the model with the row's own condition and
 * counts the calls of the event. Flush makes sure between these steps that the client has handled
 * what was sent so far. To cover another push, add a row; the snapshot and the messages above the
 * table hold the data that rows share.
 */
using Google.Protobuf;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Heroes.Tests;
using NetMsg;
using Onlineproto;
using Shareproto;

namespace Hufu.State.Tests;

/// <summary>Checks that every push updates the client's data and raises its event once.</summary>
public sealed class PushTests : HeroTest
{
    /// <summary>
    /// The id of the logged-in player. Rows use it where the client must recognise itself: the
    /// legion created by 7 becomes its own, a notice that 7 left the guild clears GuildId, and the
    /// lists of friends and online users leave 7 out.
    /// </summary>
    private const uint Self = 7;
    private const uint Friend = 8;
    /// <summary>
    /// Not a friend in any row. The push that removes friends names 8 and 9, so it also covers an
    /// id that the list doesn't hold, and the event must still be raised once.
    /// </summary>
    private const uint Stranger = 9;

    /// <summary>
    /// Protobuf messages can be changed, and several rows share this one. A row that needs another
    /// level therefore builds a new FriendInfo with the same id.
    /// </summary>
    private static readonly FriendInfo friend = new() { UserId = Friend, Name = "Ann|B|Lee" };
    private static readonly FriendInfo stranger = new() { UserId = Stranger, Name = "Bo" };
    /// <summary>
    /// The snapshot has no friends, so the rows that read Friends[0] or remove a friend send this
    /// list first. Without it they would have no entry to change.
    /// </summary>
    private static readonly (MessageId, IMessage) friendList = (MessageId.ReqFriendsInfo, new FriendsInfoAck { Friends = { friend } });
    /// <summary>
    /// Starts battle 5 between two players. The rows for turns and for the end name the same
    /// BattleId and send this first; one row also tests it as a push of its own. The end tells only
    /// player 1's result, and the other follows from it: 1 for player 1 gives 2 for player 2 and a
    /// BattleResult of true, and 2 gives the reverse.
    /// </summary>
    private static readonly (MessageId, IMessage) duel = (MessageId.ReqVSBattleBegin, new VSBattleBeginAck { BattleId = 5, Players = { new VSBattlePlayer(), new VSBattlePlayer() } });
    /// <summary>
    /// Adds the monster that the row for SCUpdateResourcesSolider deletes again, along with id 3,
    /// which isn't there. The id 1 &lt;&lt; 40 needs more than 32 bits; cut down to them it would
    /// become 0.
    /// </summary>
    private static readonly (MessageId, IMessage) monster = (MessageId.SCUpdateResourcesSolider, new UpResourcesSoldiers { Upsoldier = { new ResourcesSoldier { Enemyid = 1ul << 40, Enemybattleid = 60 } } });
    /// <summary>
    /// Names no team at all. The row for CSLittleWarTeamSet sends it first and then expects its
    /// team in slot 2, so a slot that the list didn't mention must still take a team.
    /// </summary>
    private static readonly (MessageId, IMessage) miniTeams = (MessageId.CSLittleWarTeamReq, new LittleWarTeamAck());
    /// <summary>
    /// Holds mail 3, still unread. The row for the mail list sends 3 again as read, next to a new
    /// mail 4, and expects just two mails, 4 before 3. The row for deletion expects an empty list.
    /// </summary>
    private static readonly (MessageId, IMessage) mail = (MessageId.ReqMailInfo, new MailInfoAck { Mails = { new MailData { Id = 3, Type = MailType.BorderMail } } });
    /// <summary>
    /// Makes the friend the super manager, without further anchors. The row for the microphone
    /// sends it first and then expects the state of player 8 to be on. In the row for the list
    /// itself the friend is both manager and anchor, and the count is still 2.
    /// </summary>
    private static readonly (MessageId, IMessage) anchors = (MessageId.SCNationalAnchorListNtf, new SCNationalAnchorListNtf { SuperManager = new UserBriefInfo { Info = friend } });
    /// <summary>
    /// Announces activity 4, whose type is written in the JSON by its name. The rows for the
    /// player's own data use the same number, and the one for details sends this first so that the
    /// activity can be found by its type.
    /// </summary>
    private static readonly (MessageId, IMessage) activity = (MessageId.NewActivityCfgReq, Configuration("""{"ncfg":{"id":4,"type":"NewExchange"}}"""));
    /// <summary>
    /// The target id has 5 in its upper 32 bits and 7 in the lower ones, 21474836487 in all, so a
    /// model that kept only 32 bits would show 7. A team on its way must keep the whole id. For the
    /// legion, a CurCity of 4 wins over the path: it is in city 4 and has no resource as its
    /// target.
    /// </summary>
    private static readonly RunPathAck toWar = new() { State = RunState.Runing, Path = new PathInfo { RunTarget = RunTargetType.RunToForceResource, TargetID = (5ul << 32) + 7 } };

    /// <summary>
    /// Static fields are set from top to bottom, so the table must stay below the messages it uses:
    /// above them, duel.Item2 would still be null. A row is found by its index, so a type may occur
    /// more than once, as VSBattleEnd does. Where a row has null as its listener, only the model is
    /// checked. Times are compared with 1 to spare, such as 59 for a LeftTime of 60, because the
    /// client counts them down once they have arrived.
    /// </summary>
    private static readonly PushCase[] cases =
    [
        new(MessageId.UpdatePlayerAck, new UpdatePlayerAck { Mask = 1 << 4, Player = new NetMsg.PlayerData { Coin = 50, Gold = 9 } },
            (p, told) => p.OnNormalMoneyChanged.Add((_, _) => told()), p => (p.NormalMoney, p.SpecialMoney) == (50, 0)),
        new(MessageId.ReqItem, new ItemAck { Items = { new NetMsg.ItemInfo { Uid = 11, Id = 102, Num = 2 } } },
            (p, told) => p.OnItemsChanged.Add((_, _) => told()), p => p.GetPropByUid(11)?.Number == 2),
        new(MessageId.ReqShopItem,
            new ShopItemAck { ShopId = 2, LeftTime = 60, Items = { new ShopItem { ItemId = 3, Price = 99, IsDiscount = true, Discount = 15 } } },
            (p, told) => p.OnShopChanged.Add(told), p => p.ShopDataGet(2) is { RefreshTime: >= 59, GoodsList: [{ HeroID: 3, DiscountPrice: 15 }] }),
        new(MessageId.ReqExChangeTimes, new ReqExChangeTimesAck(),
            (_, told) => MenuManager.Instance.registerEvent(Const.UIEvents.EVENT_UPDATE_EXCHANGE_ACT_TIMES, _ => told()), _ => true),

        new(MessageId.ReqQuestList, new QuestListAck(), (p, told) => p.OnQuestListAction.Add(_ => told()), p => p.Quest.Count == 0 && p.ReqQuest),
        new(MessageId.ReqQuestInfo, new QuestInfoAck { Uid = 20, State = QuestState.FinishQuest },
            (p, told) => p.OnQuestChanged.Add(_ => told()), p => p.GetQuestCanSubmit() is [{ UID: 20 }]),
        new(MessageId.ReqGoal, new GoalAck { GoalId = { 1 }, Progress = { 3 } },
            (p, told) => p.OnGoalChanged.Add(told), p => p.GoalPlayerData.ChapterGoals[1].Goals[1].Progress == 3),
        new(MessageId.ReqBioHeroInfo,
            new BioHeroInfoAck
            {
                Info = { new BioData { Id = 1, ChapterData = { new BioChapterData { Id = 1, BranchesComplete = { true } } } } },
            },
            null, p => p.getBioHero(1)!.BioHeroData.ChapterData[1].IsComplete),
        new(MessageId.ReqBioCountryInfo, new BioCountryInfoAck { Info = { new BioData { Id = 1008 } } },
            null, p => p.BiographyData.CountryData.ContainsKey(1008)),
        new(MessageId.ReqBanquetInfo, new BanquetInfoAck { Info = { new BanquetHeros { Uid = 4, LeftTime = 100, Heros = { 1 } } } },
            (p, told) => p.OnBanquetChanged.Add(told), p => p.GetBanquetList() is [{ Uid: 4 }]),

        new(MessageId.ReqHeroFormation,
            new HeroFormationAck { CurFormation = 1, Formation = { new Formation(), new Formation { HeroId = { 2, 0, 99 } } } }, null,
            p => (p.CurrentFormation, p.FormationSetting[1, 0]?.UID, p.FormationSetting[1, 2]) == (1, 2, null)),
        new(MessageId.ReqTeamInfo,
            new TeamInfoAck { Infos = { new TeamInfo { HeroId = { 0, 2 }, CurrentSoldiers = { 5, 6 }, TotalSoldiers = { 7, 8 } } } },
            (p, told) => p.OnTeamInfoChanged.Add(_ => told()),
            p => p.TeamSetting[0]!.Leader?.UID == 2 && p.TeamSetting[0]!.GetCurrentSoldier() == 6 && p.TeamSetting[4]!.GetTotalSoldier() == 0),
        new(MessageId.UpdateTeam, new UpdateTeam { Pos = 0, Mask = 2, Data = new TeamInfo { ClusterId = 1ul << 40, SoldierType = 3 } },
            (p, told) => p.OnTeamInfoChanged.Add(_ => told()),
            p => (p.TeamSetting[0]!.LegionId, (int)p.TeamSetting[0]!.TeamSoldierType) == (1L << 40, 0)),
        new(MessageId.CSLittleWarTeamReq,
            new LittleWarTeamAck { Teams = { new LittleWarTeam { Idx = 1, Type = 4, Huid = { 1 } }, new LittleWarTeam { Idx = 9 } } },
            (p, told) => p.OnMiniWorldWarTeamInfoChanged.Add(_ => told()), p => p.MiniWorldWarTeam[1]!.Leader?.UID == 1),
        new(MessageId.CSLittleWarTeamSet, new LittleWarTeam { Idx = 2, Type = 4 },
            (p, told) => p.OnMiniWorldWarTeamInfoChanged.Add(_ => told()), p => (int)p.MiniWorldWarTeam[2]!.TeamSoldierType == 4, miniTeams),
        new(MessageId.ReqTeamRunPath, new TeamRunPathAck { Position = 1, CurCity = -1, Path = toWar },
            (p, told) => p.OnTeamRunPathChanged.Add(_ => told()),
            p => p.TeamMoveData[1] is { IsMove: true, TargetForceResourceId: (5ul << 32) + 7 }),
        new(MessageId.ReqTeamArrivedTar,
            new TeamArrivedTarAck
            {
                Position = 1,
                Path = new RunPathAck
                {
                    State = RunState.ArrivedTarget,
                    Path = new PathInfo { RunTarget = RunTargetType.RunToCity, TargetID = 3 },
                },
            },
            (p, told) => p.OnTeamRunPathChanged.Add(_ => told()), p => p.TeamMoveData[1]!.CurrentCityId == 3,
            (MessageId.ReqTeamRunPath, new TeamRunPathAck { Position = 1 })),
        new(MessageId.ReqClusterDetailInfo,
            new ClusterDetailInfoAck { Clusters = { new ClusterDetailInfo { Uid = 6, Creater = new ClusterCreater { CreaterId = Self } } } },
            (p, told) => p.OnLegionDetailChanged.Add(told), p => p.LegionData.MyLegionInfo?.Uid == 6),
        new(MessageId.ReqClusterRunPath, new ClusterRunPathAck { CurCity = 4, Path = toWar },
            (p, told) => p.OnLegionRunPathChanged.Add(told), p => p.LegionMoveData is { CurrentCityId: 4, TargetForceResourceId: 0 }),
        new(MessageId.ReqClusterArrivedTar, new ClusterArrivedTarAck { Path = toWar },
            (p, told) => p.OnLegionRunPathChanged.Add(told),
            p => p.LegionMoveData is { IsOut: true, TargetType: Game.State.TargetType.TARGET_FORCE_RESOURCE }),

        new(MessageId.ReqResourceInfo, new ResourceInfoAck { Info = { new ResourceInfo { Uid = 1ul << 40, LeftTime = 50 } } },
            (p, told) => p.OnResourceChanged.Add(told), p => p.Resources.Count == 1 && p.GetResourceByUid(1ul << 40)!.CdTime >= 49),
        new(MessageId.ReqResourceDetailInfo,
            new ResourceDetailInfosAck
            {
                Info = { new ResourceDetailInfoAck { Uid = 30, ResourceNum = 9 }, new ResourceDetailInfoAck { Uid = 31 } },
            },
            (p, told) => p.OnResourceDetailChanged.Add(uids => { Assert.Equal([30ul], uids); told(); }),
            p => p.GetResourceByUid(30)!.DetailInfo?.ResourceNum == 9),
        new(MessageId.ReqCampState,
            new CampStateAck
            {
                States =
                {
                    new CampState { Type = CampType.BarrackCamp, LeftTime = 120, Barracks = { new BarrackSoldier { Id = 2, OutputData = 30 } } },
                    new CampState { Type = CampType.WoodCamp },
                },
            },
            (p, told) => p.OnCampStateChanged.Add(_ => told()),
            p => p.CampData.GetLeftTime(CampType.BarrackCamp) >= 119 && p.CampData.GetLeftTime(CampType.WoodCamp) == 0 && p.CampData.GetOutPutDataByid(2) == 30),
        new(MessageId.ReqCycleBattle, new CycleBattleAck { CurRound = 4, LeftTime = 30 },
            (p, told) => p.OnCycleBattleChanged.Add(told), p => p.CycleBattleData is { CurrentRound: 4, CdTime: >= 29 }),
        new(MessageId.ReqCycleBattleInfo, new CycleBattleInfoAck { EnemyPath = 5 },
            (p, told) => p.OnCycleBattleInfoChanged.Add(told), p => p.CycleBattleData.EnemyPath == 5),
        new(MessageId.WorkAgentEventAllReq,
            new WorkAgentEventAllAck
            {
                Events = { new WorkAgentEvent { Type = WorkAgentType.Gather, Gather = new WorkAgentGatherParam { Pos = 2 } } },
            },
            (p, told) => p.OnFieldOneChanged.Add(told), p => p.AgentFieldUseData[WorkAgentType.Gather] == 2),
        new(MessageId.WorkAgentFieldUnlock, new WorkAgentFieldItem { Pos = 1 },
            (p, told) => p.OnFieldOneChanged.Add(told), p => p is { FieldData.Count: 1, IsHaveAgent: false }),
        new(MessageId.WorkAgentFieldInfo, new WorkAgentFieldInfo { Infos = { new WorkAgentFieldItem { Pos = 1, Heroclass = 3 } } },
            (p, told) => p.OnFieldInfosChanged.Add(told), p => p.IsHaveAgent),
        new(MessageId.WorkAgentHeroSet, new WorkAgentFieldItem { Pos = 1, Heroclass = 3 }, (p, told) => p.OnHeroSet.Add(told), p => p.IsHaveAgent),

        new(MessageId.ReqBattle, new BattleAck { BattleId = 70, TeamId = 2, Enemys = { new BattleEnemy() } },
            (p, told) => p.OnBattleInfoChange.Add(_ => told()), p => (p.BattleTeamId, p.BattleEnemies.Count) == (2, 1)),
        new(MessageId.ReqBattleEnd, new BattleEndAck { BattleId = 60, Newrank = 12 }, (p, told) => p.OnBattleEnd.Add(told), p => p.PvpNewRank == 12),
        new(MessageId.SCUpdateResourcesSolider,
            new UpResourcesSoldiers { Delsoldier = { new ResourcesSoldier { Enemyid = 1ul << 40 }, new ResourcesSoldier { Enemyid = 3 } } },
            (p, told) => p.OnResourceMonsterChange.Add(_ => told()), p => p.ResourceMonsterData.Count == 0, monster),
        new(MessageId.SCGiveLimitBattleAward, new GiveAward { Award = new Award() }, null, p => p.LimitEventAward != null),
        new(MessageId.ReqVSBattleBegin, duel.Item2, (p, told) => p.OnVsBattleBegin.Add(told), p => p.VSData.BattleId == 5),
        new(MessageId.VSBattleTurn, new VSBattleTurn { BattleId = 5, Turn = 9, State = { new VSBattleUnitState(), new VSBattleUnitState() } },
            null, p => p.VSData.Player2Data.Turns.Count == 5, duel),
        new(MessageId.VSBattleEnd, new VSBattleEnd { BattleId = 5, Player1Victory = 1 },
            null, p => p is { BattleResult: true, VSData: { IsEnd: true, Player2Data.Victory: 2 } }, duel),
        new(MessageId.VSBattleEnd, new VSBattleEnd { BattleId = 5, Player1Victory = 2 },
            null, p => p is { BattleResult: false, VSData: { Player1Data.Victory: 2, Player2Data.Victory: 1 } }, duel),
        new(MessageId.VSBattleTurn, new VSBattleTurn { BattleId = 5, Turn = 3, State = { new VSBattleUnitState() } }, null, p => p.VSData.Player2Data.Turns.Count < 3, duel),
        new(MessageId.SCGetHeroChallenge, new UpHeroChallenge { Upchallenge = { new HeroChallenge { Challengeid = 1ul << 40, Level = 3, Overtime = 3_000_000_000 } } },
            (p, told) => p.HeroChallengeData.OnHeroChallengeUpdate.Add(_ => told()),
            p => p.HeroChallengeData.HeroChallengeEvents[1ul << 40] is { Level: 3, OverTime: 3_000_000_000 }),

        new(MessageId.ReqChat, new ChatAck { ChatType = 1, Msg = "hi", FromInfo = stranger },
            (p, told) => p.OnNewMessageCallback.Add(_ => told()), p => p.MostRecentAllMessage(5) is [{ Message: "hi" }]),
        new(MessageId.SCRecentChatInfoNtf, new SCRecentChatInfoNtf { ForceChatInfo = { new ChatInfo { Msg = "old", FromInfo = stranger } } },
            (p, told) => p.OnNewMessageCallback.Add(_ => told()), p => p.MostRecentMessage(ChatType.ForceChat, 5) is [{ Message: "old" }]),
        new(MessageId.SCNationalAnchorListNtf,
            new SCNationalAnchorListNtf
            {
                SuperManager = new UserBriefInfo { Info = friend },
                AnchorList = { new UserBriefInfo { Info = friend }, new UserBriefInfo { Info = new FriendInfo { UserId = Self } } },
            },
            (p, told) => p.OnNotifyGetAnchor.Add(told), p => p.AnchorsInfo.Count == 2 && p.IsAnchor() && p.IsNationRoomAdmin(Friend)),
        new(MessageId.SCNationalAnchorMicStateNtf, new SCNationalAnchorMicStateNtf { UserId = Friend, MicOpen = true },
            (p, told) => p.OnNotifyNationAnchorMicState.Add(_ => told()), p => p.AnchorMicState[Friend], anchors),
        new(MessageId.ReqFriendsInfo, new FriendsInfoAck { Friends = { friend, new FriendInfo { UserId = Self } } },
            (p, told) => p.OnFriendAdd.Add((_, _) => told()), p => p.Friends is [{ PlayerId: Friend }]),
        new(MessageId.ReqRemoveFriend, new RemoveFriendAck { UserId = { Friend, Stranger } },
            (p, told) => p.OnFriendRemove.Add((_, _) => told()), p => !p.IsFriend(Friend), friendList),
        new(MessageId.SCUpdateFriendInfo, new SCUpdateFriendInfo { Info = new FriendInfo { UserId = Friend, Level = 30 } },
            (p, told) => p.OnUpdateFriendStatue.Add(told), p => p.Friends[0].FriendInfo.Level == 30, friendList),
        new(MessageId.CSRequestFriendNotify, new FriendInfo(), (p, told) => p.OnNotifyGetFrinendReq.Add(told), p => p.IsReceiveFriendReq),
        new(MessageId.CSQueryDetailInfoReq,
            new SCQueryDetailInfoAck { DetailInfo = new UserDetailInfo { BasicInfo = new FriendInfo { UserId = Friend, Level = 31 } } },
            (p, told) => p.OnGetUserDetailInfo.Add(_ => told()), p => p.Friends[0].FriendInfo.Level == 31, friendList),
        new(MessageId.ReqOnlineUsers, new OnlineUsersAck { OnlineUsers = { stranger, new FriendInfo { UserId = Self } } },
            (p, told) => p.OnOnlineUserChanged.Add(told), p => p.HasOnlineUser && p.TakeOnlineUser()!.UserId == Stranger),
        new(MessageId.ReqMailInfo,
            new MailInfoAck { Mails = { new MailData { Id = 4 }, new MailData { Id = 3, IsRead = true, Type = MailType.BorderMail } } },
            (p, told) => p.OnMailChanged.Add(told),
            p => p.Mails is [{ Id: 4 }, { Id: 3 }] && p.GetCanDelMailNum(isBattle: true) == 1 && p.GetTotalMailAwardNum(isBattle: false) == 1,
            mail),
        new(MessageId.ReqDeleteMail, new DeleteMailAck { Id = { 3 } }, (p, told) => p.OnMailDelete.Add(told), p => p.Mails.Count == 0, mail),

        new(MessageId.SCHeroStrengthenBroadcastNtf, new SCHeroStrengthenBroadcastNtf { Type = 1, HeroId = 1, UserName = "Ann" },
            Line, p => p.GetTopTipMsg().Count == 1),
        new(MessageId.SCSystemBroadcastNtf, new SCSystemBroadcastNtf { Content = "Peace" },
            Line, p => p.GetTopTipMsg() is [{ Message: "Peace", IsOfSystem: true }]),
        new(MessageId.SCBorderAttackedNtf, new SCBorderAttackedNtf { CityId = 1, Force = 3 }, Line, p => p.GetTopTipMsg().Count == 1),
        new(MessageId.SCNewGuildNtf, new SCNewGuildNtf { GuildId = 5, GuildName = "Oak" }, Line, p => p.GetTopTipMsg() is [{ obj: 5ul }]),
        new(MessageId.SCGuildAddGuildNtf, new SCGuildAddGuildNtf { GuildId = 1ul << 40 },
            (p, told) => p.OnGuildChanged.Add((_, _) => told()), p => p.GuildId == 1ul << 40),
        new(MessageId.SCGuildQuitGuildNtf, new SCGuildQuitGuildNtf { UserId = Self },
            (p, told) => p.OnGuildChanged.Add((_, _) => told()), p => p.GuildId == 0,
            (MessageId.SCGuildAddGuildNtf, new SCGuildAddGuildNtf { GuildId = 5 })),
        new(MessageId.SCGuildHistoryUpdateNtf, new SCGuildHistoryUpdateNtf { HistoryInfo = new GuildHistoryInfo() },
            (p, told) => p.OnGuildHistoryAction.Add(_ => told()), _ => true),
        new(MessageId.SCGuildApplyUpdateNtf, new SCGuildApplyUpdateNtf(), null, p => p.LGData.NewApplyState),
        new(MessageId.GuildTechUserBuffReq, new GuildTechUserBuffAck { TBuffs = { new TechUserBuff { Id = 1, Lv = 2 } } },
            null, p => p.LGData.TechUserBuffDict[1].Lv == 2),
        new(MessageId.GuildTechUserBuffLevelUpReq, new TechUserBuff { Id = 2, Lv = 1 },
            (p, told) => p.LGData.OnUpdateTechUserBuff.Add(_ => told()), p => p.LGData.TechUserBuffDict[2].Uptime == 0),

        new(MessageId.NewActivityCfgReq, activity.Item2,
            (p, told) => p.OnChangeNewActivityConfigDatas.Add(_ => told()),
            p => p.CheckOneNewActivityDataByType(NewActivityType.NewExchange)?.Id == 4),
        new(MessageId.NewActivityUserDataReq, new NewActivityUserDataAck { Datas = { new NewActivityUserSimpleData { Id = 4 } } },
            (p, told) => p.OnChangeNewActivityUserDatas.Add(_ => told()), p => p.NewActivityUserDatas.Count == 1),
        new(MessageId.NewActivityUserDetailReq,
            new NewActivityUserDetailAck
            {
                Details = { new NewActivityUserDetail { Data = new NewActivityUserSimpleData { Id = 4, Endatime = uint.MaxValue } } },
            },
            (p, told) => p.OnChangeNewActivityOneDetail.Add(_ => told()), p => p.CheckOneNewActivityInOpenTime(NewActivityType.NewExchange),
            activity, (MessageId.NewActivityUserDataReq, new NewActivityUserDataAck { Datas = { new NewActivityUserSimpleData { Id = 4 } } })),

        new(MessageId.ReqAtlasHero, new AtlasHeroAck { Type = 1, Heroclassid = 2 },
            (p, told) => p.OnGetNewHeroOrActiveHero.Add((_, _) => told()), p => p.CurActivationHeroClassId == 2),
        new(MessageId.CSGetUserAttr, new SCGetUserAttrAck { Userattrs = Attribute(10001, 5) },
            (p, told) => p.PlayerAttributeData.OnAttributeChanged.Add(_ => told()), p => p.PlayerAttributeData.GetUserAttrValue(10001) == 5),
        new(MessageId.CSUpdateUserAttrsForCli, new SCUpdateUserAttrsForCliAck { Attrs = Attribute(10001, 6) },
            (p, told) => p.PlayerAttributeData.OnAttributeChanged.Add(_ => told()), p => p.PlayerAttributeData.GetUserAttrValue(10001) == 6),
    ];

    /// <summary>
    /// Hands each test the index of its row instead of the row, whose delegates a test runner can't
    /// store. The type alone wouldn't do, since VSBattleTurn and VSBattleEnd have two rows each,
    /// but it makes the name of a failed test readable.
    /// </summary>
    public static TheoryData<MessageId, int> Types => new(cases.Select(static (item, place) => (item.Type, place)));

    /// <summary>
    /// Rows don't depend on each other, because the login builds a new model. The order within the
    /// test matters, though: login, preparation, subscription, push.
    /// </summary>
    [Theory]
    [MemberData(nameof(Types))]
    public void A_push_changes_the_model_and_is_told_once(MessageId type, int place)
    {
        var item = cases[place];
        // Heroes 1 and 2 are what the rows for formations and teams refer to. In the formation 2,
        // 0, 99, the 2 becomes a hero, while for 99, which isn't owned, the place stays empty.
        Enter(Snapshot(), Record(1), Record(2));
        foreach (var (earlier, body) in item.Before)
            Server.Send(earlier, body);
        var isReady = item.Before.Length == 0;
        // Without this wait a preparing message could arrive after the subscription and be
        // counted. The row for the mail list prepares with another ReqMailInfo, so it would count
        // 2 instead of 1.
        if (!isReady)
            Flush();

        var told = 0;
        // Player is read only now, since the login has replaced the model. A listener on the
        // former one would hear nothing.
        item.Listen?.Invoke(Player, () => told++);
        Server.Send(type, item.Body);
        // Waiting for told to rise would end at the first call and miss a second, and a row
        // without a listener would never get past it. Flush waits for a later message instead.
        Flush();
        Assert.True(item.IsTaken(Player));
        Assert.Equal(item.Listen == null ? 0 : 1, told);
    }

    /// <summary>
    /// Listener of the rows whose notice appears as a line of chat. It has the form of
    /// PushCase.Listen, so that the table can name it directly, and it must stay static because the
    /// table is built without an instance.
    /// </summary>
    private static void Line(PlayerData player, Action told) => player.OnNewMessageCallback.Add(_ => told());

    private static UserAttrs Attribute(uint key, uint value) => new() { Attr = { new UserAttr { Key = key, Value = value } } };

    /// <summary>
    /// Turns each JSON text into UTF-8 bytes, one entry of Cps per text. The braces call Add with
    /// the whole sequence, which protobuf's repeated fields accept, so no loop is needed.
    /// </summary>
    private static NewActivityCfgAckCompress Configuration(params string[] entries) => new() { Cps = { entries.Select(ByteString.CopyFromUtf8) } };

    /// <summary>
    /// Gives the rows something to change. Quest 20 is accepted but not finished, so it can be
    /// submitted only after the push. Resource 30 is known and 31 isn't, so the row for details
    /// expects 30 alone in its event. Chapter 1 is where the progress of goal 1 is looked up. The
    /// reply is built anew for each login, so no row can alter it for another.
    /// </summary>
    private static sc_enter_srv Snapshot() => new()
    {
        PlayerData = new NetMsg.PlayerData { Id = Self, Level = 3 },
        QuestList = new QuestListAck { QuestList = { 20 } },
        QuestInfo = { new QuestInfoAck { Uid = 20, State = QuestState.AcceptQuest } },
        ResourceInfo = new ResourceInfoAck { Info = { new ResourceInfo { Uid = 30 } } },
        Chapter = new ChapterAck { Chapter = { new ChapterData { Currentid = 1 } } },
    };

    /// <summary>
    /// Waits until the client has received everything that the test server has sent. To do this, sends one last message and waits until it arrives.
    /// </summary>
    private void Flush()
    {
        var isLast = false;
        // Registered before the message is sent, so that the arrival can't be missed. The handler
        // serves one call only, and a later Flush registers its own.
        Client.once(MessageId.ReqVersionInfo, _ => isLast = true);
        // Works because messages arrive in the order in which they were sent: when this one is
        // handled, the earlier ones have been. It needs no body, as only its arrival counts.
        Server.Send(MessageId.ReqVersionInfo);
        Until(() => isLast);
    }
}
