/*
 * Connects server messages to the player's data. Create runs ListenToPushes on each new instance,
 * and Pushes.Take stores one handler per message type, so a new instance takes these types over
 * from the one it replaces. At login, setData calls many of the same handlers directly, with parts
 * of the login reply wrapped as messages. A change to such a handler therefore affects both the
 * first filling of the data and later updates.
 */
namespace Hufu.Game.State;

/// <content>Sets which method handles each message type. The methods run on the main thread, one after another, and inform the pages through
/// events.</content>
public sealed partial class PlayerData
{
    /// <summary>
    /// Create calls this before it raises OnMade. Initialize without force keeps an existing
    /// instance and only resets it, so these registrations then stay in place. Each type occurs
    /// once here, so the order of the lines doesn't matter; a second line for a type would replace
    /// the first.
    /// </summary>
    private void ListenToPushes()
    {
        // Login doesn't go through this handler: setData passes the player's own data to
        // setPlayerData instead.
        Pushes.Take(MessageId.UpdatePlayerAck, OnUpdatePlayerAck);

        // A part missing from the login reply reaches the handler as an empty message, not as
        // null, because Replay creates a new body.
        Pushes.Take(MessageId.ReqHero, OnHeroAck);
        Pushes.Take(MessageId.UpdateSkill, OnUpdateSkill);
        Pushes.Take(MessageId.CSReqSkillFragment, OnSkillFragmentAck);
        Pushes.Take(MessageId.SCSkillFragmentNtf, OnSkillFragmentNotify);
        Pushes.Take(MessageId.ReqHeroFriendship, OnHeroFriendshipAck);
        Pushes.Take(MessageId.ReqHeroGeneralSoul, OnGeneralSoulAck);
        Pushes.Take(MessageId.ReqUserLearnVsCD, OnHeroLearnCDAck);
        Pushes.Take(MessageId.ReqRecruitedHero, OnRecruitedHeroAck);
        Pushes.Take(MessageId.ReqAtlasHero, OnGetNewHero);

        Pushes.Take(MessageId.ReqItem, OnItemAck);
        Pushes.Take(MessageId.ReqShopItem, OnShopItemAck);
        Pushes.Take(MessageId.ReqExChangeTimes, OnExchangeTimesAck);

        Pushes.Take(MessageId.ReqQuestList, OnQuestListAck);
        // setData replays this once per quest in the reply, after the quest list: three quests
        // give three calls, none gives no call.
        Pushes.Take(MessageId.ReqQuestInfo, OnQuestInfoAck);
        Pushes.Take(MessageId.ReqGoal, OnGoalAck);
        Pushes.Take(MessageId.ReqBioHeroInfo, OnBioHeroInfoAck);
        Pushes.Take(MessageId.ReqBioCountryInfo, OnBioCountryInfoAck);
        Pushes.Take(MessageId.ReqBanquetInfo, OnBanquetInfoAck);

        Pushes.Take(MessageId.ReqHeroFormation, OnHeroFormationAck);
        Pushes.Take(MessageId.ReqTeamInfo, OnTeamInfoAck);
        Pushes.Take(MessageId.UpdateTeam, OnUpdateTeam);
        Pushes.Take(MessageId.CSLittleWarTeamReq, OnMiniWorldWarTeamInfoAck);
        Pushes.Take(MessageId.CSLittleWarTeamSet, OnMiniWorldWarTeamUpdate);
        Pushes.Take(MessageId.ReqTeamRunPath, OnTeamRunPathAck);
        Pushes.Take(MessageId.ReqTeamArrivedTar, OnTeamArrivedTarAck);
        Pushes.Take(MessageId.ReqClusterDetailInfo, OnClusterDetailInfoAck);
        Pushes.Take(MessageId.ReqClusterRunPath, OnLegionRunPathAck);
        Pushes.Take(MessageId.ReqClusterArrivedTar, OnLegionArrivedTarAck);

        Pushes.Take(MessageId.ReqResourceInfo, OnResourceInfoAck);
        Pushes.Take(MessageId.ReqResourceDetailInfo, OnResourceDetailInfoAck);
        // Reset replaces CampData and CycleBattleData with new objects. The handlers registered
        // here belong to PlayerData, so they needn't be registered again afterwards.
        Pushes.Take(MessageId.ReqCampState, OnCampStateAck);
        Pushes.Take(MessageId.ReqCycleBattle, OnCycleBattleAck);
        Pushes.Take(MessageId.ReqCycleBattleInfo, OnCycleBattleInfoAck);
        Pushes.Take(MessageId.WorkAgentEventAllReq, OnAllAgentAck);
        Pushes.Take(MessageId.WorkAgentFieldUnlock, OnFieldOneAck);
        Pushes.Take(MessageId.WorkAgentFieldInfo, OnFieldInfosAck);
        Pushes.Take(MessageId.WorkAgentHeroSet, OnHeroSetAck);

        // Create copies BattleId and BattleSceneId from the former instance before this
        // registration.
        Pushes.Take(MessageId.ReqBattle, OnBattleAck);
        Pushes.Take(MessageId.ReqBattleEnd, OnBattleEndAck);
        Pushes.Take(MessageId.SCUpdateResourcesSolider, OnResourceMonstersAck);
        Pushes.Take(MessageId.SCGiveLimitBattleAward, OnLimitEventAward);
        Pushes.Take(MessageId.ReqVSBattleBegin, OnVsBattleBeginAck);
        Pushes.Take(MessageId.VSBattleTurn, OnVsBattleTurn);
        Pushes.Take(MessageId.VSBattleEnd, OnVsBattleEnd);

        Pushes.Take(MessageId.ReqChat, OnChatAck);
        Pushes.Take(MessageId.SCRecentChatInfoNtf, OnRecentChatInfoNotify);
        Pushes.Take(MessageId.SCNationalAnchorListNtf, OnNationalAnchorListNotify);
        Pushes.Take(MessageId.SCNationalAnchorMicStateNtf, OnNationalAnchorMicStateNotify);
        // setData doesn't replay this type, although Reset empties the friends. UpdateFriendData
        // reports nothing while that list is empty.
        Pushes.Take(MessageId.ReqFriendsInfo, OnFriendsOrBlackInfoUpdate);
        Pushes.Take(MessageId.ReqRemoveFriend, OnRemoveFriendOrBlack);
        Pushes.Take(MessageId.SCUpdateFriendInfo, OnUpdateFriendInfoNotify);
        Pushes.Take(MessageId.CSRequestFriendNotify, OnReceiveFriendReqAck);
        Pushes.Take(MessageId.CSQueryDetailInfoReq, OnUserDetailAck);
        Pushes.Take(MessageId.ReqOnlineUsers, OnOnlineUsersAck);
        Pushes.Take(MessageId.ReqMailInfo, OnMailInfoAck);
        Pushes.Take(MessageId.ReqDeleteMail, OnMailDeleteAck);

        Pushes.Take(MessageId.SCHeroStrengthenBroadcastNtf, OnHeroBroadcast);
        Pushes.Take(MessageId.SCSystemBroadcastNtf, OnSystemBroadcast);
        Pushes.Take(MessageId.SCBorderAttackedNtf, OnBorderAttackedNotify);
        Pushes.Take(MessageId.SCNewGuildNtf, OnNewGuildNotify);
        // LGData.Listen runs later in Create, so a handler it set for one of these types would
        // replace the one here.
        Pushes.Take(MessageId.SCGuildAddGuildNtf, OnGuildJoined);
        Pushes.Take(MessageId.SCGuildQuitGuildNtf, OnGuildLeft);
        Pushes.Take(MessageId.SCGuildHistoryUpdateNtf, OnGuildHistoryNotify);

        Pushes.Take(MessageId.NewActivityCfgReq, OnNewActivityConfigData);
        Pushes.Take(MessageId.NewActivityUserDataReq, OnNewActivityUserData);
        Pushes.Take(MessageId.NewActivityUserDetailReq, OnNewActivityDetailAck);
    }
}
