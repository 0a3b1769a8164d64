/*
 * Hands Pushes a handler for each message type that feeds the player data, all within one private
 * method, so the class itself has to call ListenToPushes before these messages can have any effect
 * here. Nothing is processed during that call: each line only passes a method along, to be run
 * later with its message. The blank lines group the pairs by subject, from heroes, items and
 * quests through teams, the world and battles to chat, broadcasts and activities. The alias T
 * merely shortens the name of the message types.
 */
using T = NetMsg.MessageType.Type;

namespace Hufu.Game.State;

/// <content>Which message goes where. The handlers run on the main thread, one message after another, and tell the pages by events.</content>
public sealed partial class PlayerData
{
    /// <summary>
    /// Each type is listed once and each handler serves one type, so the groups carry no meaning
    /// beyond reading order. A new message needs a line here as well as a handler whose signature
    /// Take accepts.
    /// </summary>
    private void ListenToPushes()
    {
        Pushes.Take(T.UpdatePlayerAck, OnUpdatePlayerAck);

        // Types named Req stand here for what comes in, and many of their handlers end in Ack:
        // ReqHero leads to OnHeroAck. Look a handler up in this table, since the type's name alone
        // reads like something sent out.
        Pushes.Take(T.ReqHero, OnHeroAck);
        Pushes.Take(T.UpdateSkill, OnUpdateSkill);
        Pushes.Take(T.CSReqSkillFragment, OnSkillFragmentAck);
        Pushes.Take(T.SCSkillFragmentNtf, OnSkillFragmentNotify);
        Pushes.Take(T.ReqHeroFriendship, OnHeroFriendshipAck);
        Pushes.Take(T.ReqHeroGeneralSoul, OnGeneralSoulAck);
        Pushes.Take(T.ReqUserLearnVsCD, OnHeroLearnCDAck);
        Pushes.Take(T.ReqRecruitedHero, OnRecruitedHeroAck);
        Pushes.Take(T.ReqAtlasHero, OnGetNewHero);

        Pushes.Take(T.ReqItem, OnItemAck);
        Pushes.Take(T.ReqShopItem, OnShopItemAck);
        Pushes.Take(T.ReqExChangeTimes, OnExchangeTimesAck);

        Pushes.Take(T.ReqQuestList, OnQuestListAck);
        Pushes.Take(T.ReqQuestInfo, OnQuestInfoAck);
        Pushes.Take(T.ReqGoal, OnGoalAck);
        Pushes.Take(T.ReqBioHeroInfo, OnBioHeroInfoAck);
        Pushes.Take(T.ReqBioCountryInfo, OnBioCountryInfoAck);
        Pushes.Take(T.ReqBanquetInfo, OnBanquetInfoAck);

        Pushes.Take(T.ReqHeroFormation, OnHeroFormationAck);
        Pushes.Take(T.ReqTeamInfo, OnTeamInfoAck);
        Pushes.Take(T.UpdateTeam, OnUpdateTeam);
        // The protocol says LittleWar where the handlers say MiniWorldWar, so a search for either
        // word alone finds only half of the pair.
        Pushes.Take(T.CSLittleWarTeamReq, OnMiniWorldWarTeamInfoAck);
        Pushes.Take(T.CSLittleWarTeamSet, OnMiniWorldWarTeamUpdate);
        Pushes.Take(T.ReqTeamRunPath, OnTeamRunPathAck);
        Pushes.Take(T.ReqTeamArrivedTar, OnTeamArrivedTarAck);
        Pushes.Take(T.ReqClusterDetailInfo, OnClusterDetailInfoAck);
        // Likewise, Cluster in these two types becomes Legion in the handlers, while
        // ReqClusterDetailInfo keeps its word.
        Pushes.Take(T.ReqClusterRunPath, OnLegionRunPathAck);
        Pushes.Take(T.ReqClusterArrivedTar, OnLegionArrivedTarAck);

        Pushes.Take(T.ReqResourceInfo, OnResourceInfoAck);
        Pushes.Take(T.ReqResourceDetailInfo, OnResourceDetailInfoAck);
        Pushes.Take(T.ReqCampState, OnCampStateAck);
        Pushes.Take(T.ReqCycleBattle, OnCycleBattleAck);
        Pushes.Take(T.ReqCycleBattleInfo, OnCycleBattleInfoAck);
        Pushes.Take(T.WorkAgentEventAllReq, OnAllAgentAck);
        Pushes.Take(T.WorkAgentFieldUnlock, OnFieldOneAck);
        Pushes.Take(T.WorkAgentFieldInfo, OnFieldInfosAck);
        Pushes.Take(T.WorkAgentHeroSet, OnHeroSetAck);

        // ReqBattleEnd and VSBattleEnd are separate types with separate handlers. The compiler
        // can't notice a swap between handlers of the same signature.
        Pushes.Take(T.ReqBattle, OnBattleAck);
        Pushes.Take(T.ReqBattleEnd, OnBattleEndAck);
        Pushes.Take(T.SCUpdateResourcesSolider, OnResourceMonstersAck);
        Pushes.Take(T.SCGiveLimitBattleAward, OnLimitEventAward);
        Pushes.Take(T.ReqVSBattleBegin, OnVsBattleBeginAck);
        Pushes.Take(T.VSBattleTurn, OnVsBattleTurn);
        Pushes.Take(T.VSBattleEnd, OnVsBattleEnd);

        Pushes.Take(T.ReqChat, OnChatAck);
        Pushes.Take(T.SCRecentChatInfoNtf, OnRecentChatInfoNotify);
        Pushes.Take(T.SCNationalAnchorListNtf, OnNationalAnchorListNotify);
        Pushes.Take(T.SCNationalAnchorMicStateNtf, OnNationalAnchorMicStateNotify);
        Pushes.Take(T.ReqFriendsInfo, OnFriendsOrBlackInfoUpdate);
        Pushes.Take(T.ReqRemoveFriend, OnRemoveFriendOrBlack);
        Pushes.Take(T.SCUpdateFriendInfo, OnUpdateFriendInfoNotify);
        Pushes.Take(T.CSRequestFriendNotify, OnReceiveFriendReqAck);
        Pushes.Take(T.CSQueryDetailInfoReq, OnUserDetailAck);
        Pushes.Take(T.ReqOnlineUsers, OnOnlineUsersAck);
        Pushes.Take(T.ReqMailInfo, OnMailInfoAck);
        Pushes.Take(T.ReqDeleteMail, OnMailDeleteAck);

        Pushes.Take(T.SCHeroStrengthenBroadcastNtf, OnHeroBroadcast);
        Pushes.Take(T.SCSystemBroadcastNtf, OnSystemBroadcast);
        Pushes.Take(T.SCBorderAttackedNtf, OnBorderAttackedNotify);
        Pushes.Take(T.SCNewGuildNtf, OnNewGuildNotify);
        Pushes.Take(T.SCGuildAddGuildNtf, OnGuildJoined);
        Pushes.Take(T.SCGuildQuitGuildNtf, OnGuildLeft);
        Pushes.Take(T.SCGuildHistoryUpdateNtf, OnGuildHistoryNotify);

        Pushes.Take(T.NewActivityCfgReq, OnNewActivityConfigData);
        Pushes.Take(T.NewActivityUserDataReq, OnNewActivityUserData);
        Pushes.Take(T.NewActivityUserDetailReq, OnNewActivityDetailAck);
    }
}
