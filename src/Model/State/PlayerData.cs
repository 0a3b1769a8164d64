using Google.Protobuf;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Settings;
using NetMsg;
using Onlineproto;

namespace Hufu.Game.State;

/// <summary>
/// Everything the client knows of the logged-in player: filled from the snapshot at game entry, kept true by the server's
/// pushes. Made anew at every entry, so whoever listens subscribes to the new one. This file tells how a model begins; what it
/// holds stands by subject in the folders beside it.
/// </summary>
public sealed partial class PlayerData
{
    /// <summary>The level from which the arena is open.</summary>
    public const int PVP_LIMIT_LEVEL = 8;

    /// <summary>The level from which skills can be cast automatically.</summary>
    public const int BATTLE_AUTO_SKILL_LIMIT_LEVEL = 8;

    public const int TUTORIAL_SECOND_BATTLE_TUTORIAL_ID_N1 = 15;
    public const int TUTORIAL_THIRD_BATTLE_TUTORIAL_ID_N1 = 34;

    private PlayerData()
    {
        LGData = new LegionGuildData(this);
        FuncOpenData = new LocalFuncOpenData(this);
    }

    /// <summary>The current model; there is none before the first game entry.</summary>
    public static PlayerData Instance { get; private set; } = null!;

    /// <summary>Another model has taken the place of the former one.</summary>
    public static Notice<PlayerData> OnMade { get; } = new();

    /// <summary>The equipment of all heroes.</summary>
    public LocalWeaponData WeaponData { get; } = new();

    /// <summary>The adventures.</summary>
    public AdvantureDataNew AdvDataNew { get; } = new();

    /// <summary>The features that are open.</summary>
    public LocalFuncOpenData FuncOpenData { get; }

    public LocalAchievementData AchievementData { get; } = new();

    public LocalHeroChallengeData HeroChallengeData { get; } = new();

    public bool AlreadyShowGameTip { get; set; }

    /// <summary>Before grown heroes are given up, the player wants to be asked.</summary>
    public bool HeroDecompCheckTips { get; set; } = true;

    /// <summary>The player comes back to the world from a battle and has not moved on yet.</summary>
    public bool ReturnFromBattle { get; set; }

    /// <summary>When the server was opened, in local time.</summary>
    public DateTime SrvStarttime { get; private set; }

    /// <summary>When the player was created, in local time.</summary>
    public DateTime RegTime { get; private set; }

    /// <summary>Makes a new model when there is none or when forced to, and sets the current one back to how an entry begins.</summary>
    public static void Initialize(bool force)
    {
        if (Instance == null || force)
            Create(Instance);
        Instance!.Reset();
    }

    /// <summary>Fills a new model from the reply to the game entry.</summary>
    public void setData(sc_enter_srv reply)
    {
        setPlayerData(reply.PlayerData ?? new NetMsg.PlayerData());
        OnHeroAck(Replay(MessageId.ReqHero, reply.Heroes));
        OnItemAck(Replay(MessageId.ReqItem, reply.Items));
        OnHeroFormationAck(Replay(MessageId.ReqHeroFormation, reply.HeroFormation));
        OnTeamInfoAck(Replay(MessageId.ReqTeamInfo, reply.TeamInfo));
        OnBanquetInfoAck(Replay(MessageId.ReqBanquetInfo, reply.BanquetInfo));
        OnQuestListAck(Replay(MessageId.ReqQuestList, reply.QuestList));
        foreach (var quest in reply.QuestInfo)
            OnQuestInfoAck(Replay(MessageId.ReqQuestInfo, quest));
        OnHeroFriendshipAck(Replay(MessageId.ReqHeroFriendship, reply.HeroFriendship));
        OnGeneralSoulAck(Replay(MessageId.ReqHeroGeneralSoul, reply.HeroGeneralSoul));
        OnHeroLearnCDAck(Replay(MessageId.ReqUserLearnVsCD, reply.UserLearnVsCd));
        AdvDataNew.OnAdvantureInfoAck(Replay(MessageId.NewAdvInfoReq, reply.Newadv));
        AddNew(reply.Firsthavehero?.Firsthavehero, FirstHaveHeros);
        AddNew(reply.Atlashero?.Atlashero, ActiveHeros);
        WeaponData.SetData(reply.Equips);
        OnBioHeroInfoAck(Replay(MessageId.ReqBioHeroInfo, reply.BioHeroInfo));
        OnBioCountryInfoAck(Replay(MessageId.ReqBioCountryInfo, reply.BioCountryInfo));
        OnCycleBattleAck(Replay(MessageId.ReqCycleBattle, reply.CycleBattle));
        OnResourceInfoAck(Replay(MessageId.ReqResourceInfo, reply.ResourceInfo));
        foreach (var route in reply.TeamRunPath)
            OnTeamRunPathAck(Replay(MessageId.ReqTeamRunPath, route));
        PlayerAttributeData.Take(reply.Attrs);
        LGData.InitTechBuffsInfo(reply.Tbuffs ?? new GuildTechUserBuffAck());
        GoalPlayerData.SetData(reply.Chapter ?? new ChapterAck(), reply.Goal ?? new GoalAck());

        UpdatePlayerData();
        UpdateBalanceData();
        SrvStarttime = Util.ConvertDateTime(reply.SrvStarttime);
        RegTime = Util.ConvertDateTime(reply.RegTime);
        if (PlayerLevel >= PVP_LIMIT_LEVEL)
            RefreshPvpInfo();
        FuncOpenData.Init();
    }

    private static void Create(PlayerData? former)
    {
        former?.Release();
        var model = Instance = new PlayerData
        {
            BattleId = former?.BattleId ?? 0,
            BattleSceneId = former?.BattleSceneId ?? 0,
        };
        EffectData.Initialize(model);
        model.ListenToPushes();
        model.AdvDataNew.Listen();
        model.WeaponData.Listen();
        model.HeroChallengeData.Listen();
        model.LGData.Listen();
        model.PlayerAttributeData.Listen();
        LocalAchievementData.Listen();
        SettingManager.Instance.ReqPushSrttings();
        OnMade.Raise(model);
    }

    /// <summary>Calls a handler as the network would, with a part of the snapshot.</summary>
    private static NetMessage Replay<TBody>(MessageId type, TBody? body)
        where TBody : class, IMessage, new() => NetMessage.Create(type, body ?? new TBody());

    /// <summary>How every game entry begins; whoever listens hears of what changes by it.</summary>
    private void Reset()
    {
        ReturnFromBattle = PlayBanquetSfx = false;
        ReqHero = ReqFriendship = ReqGeneralSoul = ReqLearnCD = false;
        ReqItem = ReqFormation = ReqTeam = ReqQuest = ReqBanquetInfo = ReqLegion = ReqResource = false;
        ResetRecord();
        CurrentFormation = 0;
        battleConfig = BattleConfigData.Load();
        shops.Clear();
        CampData = new LocalCampData();
        LegionData = new LocalLegionData();
        CycleBattleData = new LocalCycleBattleData();
        VSData = new LocalVSData();
        heroes.Clear();
        heroesByUid.Clear();
        HeroFriendship.Clear();
        GetFriendshipList.Clear();
        GeneralSoul.Clear();
        lessons.Clear();
        recruited.Clear();
        props.Clear();
        propsByUid.Clear();
        quests.Clear();
        resources.Clear();
        friends.Clear();
        WorldAgentCache = null;
        InitBioHeros();
    }

    /// <summary>Lets go of all that lives longer than the model.</summary>
    private void Release()
    {
        HeroChallengeData.Release();
        EffectData.Instance.Release();
    }
}
