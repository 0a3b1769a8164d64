using T = NetMsg.MessageType.Type;

namespace Hufu.Game.State;

/// <content>Which message goes where. The handlers run on the main thread, one message after another, and tell the pages by events.</content>
public sealed partial class PlayerData
{
    private void ListenToPushes()
    {
        Pushes.Take(T.UpdatePlayerAck, onUpdatePlayerAck);

        Pushes.Take(T.ReqHero, onHeroAck);
        Pushes.Take(T.UpdateSkill, onUpdateSkill);
        Pushes.Take(T.CSReqSkillFragment, OnCsreqSkillFragment);
        Pushes.Take(T.SCSkillFragmentNtf, OnScskillFragmentNtf);
        Pushes.Take(T.ReqHeroFriendship, onHeroFriendshipAck);
        Pushes.Take(T.ReqHeroGeneralSoul, onGeneralSoulAck);
        Pushes.Take(T.ReqUserLearnVsCD, onHeroLearnCDAck);
        Pushes.Take(T.ReqRecruitedHero, onRecruitedHeroAck);
        Pushes.Take(T.ReqAtlasHero, OnGetNewHero);

        Pushes.Take(T.ReqItem, onItemAck);
        Pushes.Take(T.ReqShopItem, onShopItemAck);
        Pushes.Take(T.ReqExChangeTimes, OnReqExChangeTimes);

        Pushes.Take(T.ReqQuestList, onQuestListAck);
        Pushes.Take(T.ReqQuestInfo, onQuestInfoAck);
        Pushes.Take(T.ReqGoal, onGoalAck);
        Pushes.Take(T.ReqBioHeroInfo, onBioHeroInfoAck);
        Pushes.Take(T.ReqBioCountryInfo, onBioCountryInfoAck);
        Pushes.Take(T.ReqBanquetInfo, onBanquetInfoAck);

        Pushes.Take(T.ReqHeroFormation, onHeroFormationAck);
        Pushes.Take(T.ReqTeamInfo, onTeamInfoAck);
        Pushes.Take(T.UpdateTeam, onUpdateTeam);
        Pushes.Take(T.CSLittleWarTeamReq, OnMiniWorldWarTeamInfoAck);
        Pushes.Take(T.CSLittleWarTeamSet, OnMiniWorldWarTeamUpdate);
        Pushes.Take(T.ReqTeamRunPath, onTeamRunPathAck);
        Pushes.Take(T.ReqTeamArrivedTar, onTeamArrivedTarAck);
        Pushes.Take(T.ReqClusterDetailInfo, onClusterDetailInfoAck);
        Pushes.Take(T.ReqClusterRunPath, onLegionRunPathAck);
        Pushes.Take(T.ReqClusterArrivedTar, onLegionArrivedTarAck);

        Pushes.Take(T.ReqResourceInfo, onResourceInfoAck);
        Pushes.Take(T.ReqResourceDetailInfo, onResourceDetailInfoAck);
        Pushes.Take(T.ReqCampState, onCampStateAck);
        Pushes.Take(T.ReqCycleBattle, onCycleBattleAck);
        Pushes.Take(T.ReqCycleBattleInfo, onCycleBattleInfoAck);
        Pushes.Take(T.WorkAgentEventAllReq, OnAllAgentACK);
        Pushes.Take(T.WorkAgentFieldUnlock, OnFieldOneAck);
        Pushes.Take(T.WorkAgentFieldInfo, OnFieldInfosAck);
        Pushes.Take(T.WorkAgentHeroSet, OnHeroSetAck);

        Pushes.Take(T.ReqBattle, OnScReqBattleAck);
        Pushes.Take(T.ReqBattleEnd, OnBattleEndAck);
        Pushes.Take(T.SCUpdateResourcesSolider, OnScupdateResourcesSoliderAck);
        Pushes.Take(T.SCGiveLimitBattleAward, OnLimitEventAward);
        Pushes.Take(T.ReqVSBattleBegin, OnVsBattleBeginAck);
        Pushes.Take(T.VSBattleTurn, onVsbattleTurn);
        Pushes.Take(T.VSBattleEnd, onVsbattleEnd);

        Pushes.Take(T.ReqChat, onChatAck);
        Pushes.Take(T.SCRecentChatInfoNtf, onRecentChatInfoNotify);
        Pushes.Take(T.SCNationalAnchorListNtf, onNationalAnchorListNotify);
        Pushes.Take(T.SCNationalAnchorMicStateNtf, onNationalAnchorMicStateNotify);
        Pushes.Take(T.ReqFriendsInfo, onFriendsOrBlackInfoUpdate);
        Pushes.Take(T.ReqRemoveFriend, onRemoveFriendOrBlack);
        Pushes.Take(T.SCUpdateFriendInfo, onUpdateFriendInfoNotify);
        Pushes.Take(T.CSRequestFriendNotify, OnReceiveFriendReqAck);
        Pushes.Take(T.CSQueryDetailInfoReq, onGetUserDetailInfo);
        Pushes.Take(T.ReqOnlineUsers, onOnlineUsersAck);
        Pushes.Take(T.ReqMailInfo, onMailInfoAck);
        Pushes.Take(T.ReqDeleteMail, onMailDeleteAck);

        Pushes.Take(T.SCHeroStrengthenBroadcastNtf, onScheroStrengthenBroadcastNtf);
        Pushes.Take(T.SCSystemBroadcastNtf, onScsystemBroadcastNtf);
        Pushes.Take(T.SCBorderAttackedNtf, OnScborderAttackedNtf);
        Pushes.Take(T.SCNewGuildNtf, OnSCNewGuildNtf);
        Pushes.Take(T.SCGuildAddGuildNtf, OnScguildAddGuildNtf);
        Pushes.Take(T.SCGuildQuitGuildNtf, OnScGuildQuitGuildNtf);
        Pushes.Take(T.SCGuildHistoryUpdateNtf, OnGuildHistoryNtf);

        Pushes.Take(T.NewActivityCfgReq, OnNewActivityConfigData);
        Pushes.Take(T.NewActivityUserDataReq, OnNewActivityUserData);
        Pushes.Take(T.NewActivityUserDetailReq, OnNewActivityDetailAck);
    }
}
