using Google.Protobuf;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Settings;
using NetMsg;
using Onlineproto;

namespace Hufu.Game.State;

/// <summary>
/// Everything the client knows about the player. Each login and each reconnect creates a new instance, so listeners must then subscribe again. The
/// other files of this class are in folders by subject, for example "Heroes" and "Quests".
/// </summary>
public sealed partial class PlayerData
{
    /// <summary>The level that unlocks the arena.</summary>
    public const int PVP_LIMIT_LEVEL = 8;

    /// <summary>The level that unlocks automatic skills in battles.</summary>
    public const int BATTLE_AUTO_SKILL_LIMIT_LEVEL = 8;

    public const int TUTORIAL_SECOND_BATTLE_TUTORIAL_ID_N1 = 15;
    public const int TUTORIAL_THIRD_BATTLE_TUTORIAL_ID_N1 = 34;

    private PlayerData()
    {
        LGData = new LegionGuildData(this);
        FuncOpenData = new LocalFuncOpenData(this);
    }

    /// <summary>The data of the current player. Null before the player has entered the game for the first time.</summary>
    public static PlayerData Instance { get; private set; } = null!;

    /// <summary>Raised when a new <see cref="PlayerData"/> has replaced the previous one.</summary>
    public static Notice<PlayerData> OnMade { get; } = new();

    public LocalWeaponData WeaponData { get; } = new();

    public AdvantureDataNew AdvDataNew { get; } = new();

    /// <summary>The features that the player has unlocked.</summary>
    public LocalFuncOpenData FuncOpenData { get; }

    public LocalAchievementData AchievementData { get; } = new();

    public LocalHeroChallengeData HeroChallengeData { get; } = new();

    public bool AlreadyShowGameTip { get; set; }

    /// <summary>Whether to ask for confirmation before trained heroes are decomposed.</summary>
    public bool HeroDecompCheckTips { get; set; } = true;

    /// <summary>Whether the player has just returned to the world from a battle and hasn't moved yet.</summary>
    public bool ReturnFromBattle { get; set; }

    /// <summary>Local time at which the server was opened.</summary>
    public DateTime SrvStarttime { get; private set; }

    /// <summary>Local time at which the player's character was created.</summary>
    public DateTime RegTime { get; private set; }

    /// <summary>Creates <see cref="Instance"/>, or clears its data, before the player enters the game.</summary>
    /// <param name="force">True to create a new object even if there already is one.</param>
    public static void Initialize(bool force)
    {
        if (Instance == null || force)
            Create(Instance);
        Instance!.Reset();
    }

    /// <summary>Fills in the data that the server sends when the player enters the game.</summary>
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

    /// <summary>Wraps a part of the server's reply in a message of its own, so that the handler for that message type can process it.</summary>
    private static NetMessage Replay<TBody>(MessageId type, TBody? body)
        where TBody : class, IMessage, new() => NetMessage.Create(type, body ?? new TBody());

    /// <summary>Clears the data before the player enters the game.</summary>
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

    /// <summary>
    /// Unsubscribes from global events. Called before new player data replaces this instance. Otherwise the old data would still receive the events.
    /// </summary>
    private void Release()
    {
        HeroChallengeData.Release();
        EffectData.Instance.Release();
    }
}
