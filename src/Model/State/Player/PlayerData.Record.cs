using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Tables;
using NetMsg;
using Update = NetMsg.UpdatePlayerAck.Types.UpdateType;

namespace Hufu.Game.State;

/// <content>The player's basic data: name, level, money, resources, soldiers, cities and ranks. Events such as <see cref="OnPlayerLevelChanged"/>
/// report changes. If an event has two parameters, they are the old and the new value.</content>
public sealed partial class PlayerData
{
    private readonly int[] soldiers = new int[(int)SoldierType.NUM];
    private long createTime;

    public Notice OnPlayerNameChanged { get; } = new();

    public Notice OnPlayerForceIDChanged { get; } = new();

    public Notice<int, int> OnPlayerExpChanged { get; } = new();

    public Notice<int, int> OnPlayerLevelChanged { get; } = new();

    public Notice<int, int> OnNormalMoneyChanged { get; } = new();

    public Notice<int, int> OnSpecialMoneyChanged { get; } = new();

    public Notice<int, int> OnBindSpecialMoneyChanged { get; } = new();

    public Notice<int, int> OnVipLevelChanged { get; } = new();

    public Notice<int, int> OnProvisionsChanged { get; } = new();

    public Notice<int, int> OnPlayerIconChanged { get; } = new();

    public Notice<int, int> OnCampCityChanged { get; } = new();

    public Notice<int, int> OnRankChanged { get; } = new();

    public Notice<ulong, ulong> OnGuildChanged { get; } = new();

    public Notice<int, int> OnTitleChanged { get; } = new();

    public Notice<long, long> OnContributionChanged { get; } = new();

    public Notice<int, int> OnContributionTotalChanged { get; } = new();

    public Notice<int, int> OnReputationChanged { get; } = new();

    public Notice<int, int> OnExploitChanged { get; } = new();

    public Notice<int, int> OnWoodChanged { get; } = new();

    public Notice<int, int> OnStoneChanged { get; } = new();

    public Notice<int, int> OnIronChanged { get; } = new();

    public Notice OnSoldiersChanged { get; } = new();

    public int PlayerId { get; set; }

    public string PlayerFirstName { get; private set; } = "";

    public string PlayerLastName { get; private set; } = "";

    public string PlayerSecondName { get; private set; } = "";

    public string PlayerName => PlayerFirstName + PlayerLastName;

    public string PlayerFullName => $"{PlayerFirstName}{PlayerLastName}.{PlayerSecondName}";

    public int PlayerExp { get => OnPlayerExpChanged.Of(field); set => Change(ref field, value, OnPlayerExpChanged); }

    public int PlayerLevel
    {
        get => OnPlayerLevelChanged.Of(field);
        set
        {
            var old = field;
            field = value;
            if (old == value || !OnPlayerLevelChanged.IsHeard)
                return;
            OnPlayerLevelChanged.Raise(old, value);
            SDKDataEventHandle("OnPlayerLevelChanged", [$"{PlayerId}", PlayerLastName, $"{old}", $"{value}"]);
        }
    }

    public int PlayerSex { get; set; }

    public int PlayerIcon { get => OnPlayerIconChanged.Of(field); set => Change(ref field, value, OnPlayerIconChanged); }

    /// <summary>The player's coins.</summary>
    public int NormalMoney { get => OnNormalMoneyChanged.Of(field); set => Change(ref field, value, OnNormalMoneyChanged); }

    /// <summary>The part of the player's gold that was bought with real money.</summary>
    public int SpecialMoney { get => OnSpecialMoneyChanged.Of(field); set => Change(ref field, value, OnSpecialMoneyChanged); }

    /// <summary>The gold that the player got for free.</summary>
    public int BindSpecialMoney { get => OnBindSpecialMoneyChanged.Of(field); set => Change(ref field, value, OnBindSpecialMoneyChanged); }

    public int VipLevel { get => OnVipLevelChanged.Of(field); set => Change(ref field, value, OnVipLevelChanged); }

    public int Provisions { get => OnProvisionsChanged.Of(field); set => Change(ref field, value, OnProvisionsChanged); }

    public int Wood { get => OnWoodChanged.Of(field); set => Change(ref field, value, OnWoodChanged); }

    public int Stone { get => OnStoneChanged.Of(field); set => Change(ref field, value, OnStoneChanged); }

    public int Iron { get => OnIronChanged.Of(field); set => Change(ref field, value, OnIronChanged); }

    /// <summary>Id of the player's country. Setting it raises <see cref="OnPlayerForceIDChanged"/> even if the country stays the same.</summary>
    public int ForceId
    {
        get => OnPlayerForceIDChanged.Of(field);
        set
        {
            field = value;
            OnPlayerForceIDChanged.Raise();
        }
    }

    public int TitleId { get => OnTitleChanged.Of(field); set => Change(ref field, value, OnTitleChanged); }

    /// <summary>The player's noble rank.</summary>
    public int RankId { get => OnRankChanged.Of(field); set => Change(ref field, value, OnRankChanged); }

    /// <summary>Id of the player's guild; 0 if they have none.</summary>
    public ulong GuildId { get => OnGuildChanged.Of(field); set => Change(ref field, value, OnGuildChanged); }

    public int Reputation { get => OnReputationChanged.Of(field); set => Change(ref field, value, OnReputationChanged); }

    public long Contribution { get => OnContributionChanged.Of(field); set => Change(ref field, value, OnContributionChanged); }

    /// <summary>Whether the player has too little contribution for the next noble rank.</summary>
    public bool IsShortOfRank => TitleRankTable.Instance.findByLevel(RankId + 1) is { } next && Contribution < next.Exp;

    public int ContributionTotal { get => OnContributionTotalChanged.Of(field); set => Change(ref field, value, OnContributionTotalChanged); }

    public int Exploit { get => OnExploitChanged.Of(field); set => Change(ref field, value, OnExploitChanged); }

    /// <summary>The number of soldiers of each type that aren't in a team.</summary>
    public int[] Soldiers => OnSoldiersChanged.Of(soldiers);

    /// <summary>Id of the city where the player is; -1 if they are on the road.</summary>
    public int CurrentCityId { get; set; }

    public int CampCityId { get => OnCampCityChanged.Of(field); set => Change(ref field, value, OnCampCityChanged); }

    /// <summary>Id of the last tutorial lesson that the player has completed; 0 if there is none.</summary>
    public int TutorialId { get; set; }

    /// <summary>The tutorial has several variants. This is the number of the player's variant, see <see cref="TutorialTracks"/>.</summary>
    public int TutorialType { get; set; }

    public int TutorialIdOfBattle { get; set; }

    public bool IsNewUser => TutorialId == 0;

    public bool GetFirstRechargeReward { get; set; }

    /// <summary>Raised when the player has received the award for their first recharge.</summary>
    public Notice OnFirstRechargeRewarded { get; } = new();

    /// <summary>Unix time at which the player's character was created.</summary>
    public string CreateTime => $"{createTime}";

    /// <summary>Unix time at which the talent search (an event with new tasks every week) began. 0 if this isn't known yet.</summary>
    public int TalenkSeekStartTime { get; set; }

    /// <summary>Whether the player has reached a new level, and no page has announced it yet.</summary>
    public bool PlayerLevelUped { get; set; }

    /// <summary>
    /// Copies some values from the previous <see cref="PlayerData"/>, because the server doesn't send them. Called after a reconnect if the player
    /// stayed in the same scene.
    /// </summary>
    public void GoOn(PlayerData before)
    {
        TargetType = before.TargetType;
        TargetCityId = before.TargetCityId;
        TargetMonsterId = before.TargetMonsterId;
        OpponentName = before.OpponentName;
        OpponentIcon = before.OpponentIcon;
        AdvDataNew.CurrentWareId = before.AdvDataNew.CurrentWareId;
        AdvDataNew.CurrentEventId = before.AdvDataNew.CurrentEventId;
        PlayerLevelUped = before.PlayerLevelUped || PlayerLevel > before.PlayerLevel;

        // After a new level, the main screen announces the features that the player has unlocked. These announcements must not get lost because of
        // the reconnect. So take over those that were still waiting when the connection was lost, and add those for features that were unlocked since
        // then.
        if (PlayerLevelUped)
            FuncOpenData.GoOn(before.FuncOpenData);
    }

    public void setPlayerName(string first, string last, string second)
    {
        PlayerFirstName = first;
        PlayerLastName = last;
        PlayerSecondName = second;
        OnPlayerNameChanged.Raise();
    }

    /// <summary>Sets all basic data from the server's record.</summary>
    public void setPlayerData(NetMsg.PlayerData record)
    {
        PlayerId = (int)record.Id;
        PlayerLevel = (int)record.Level;
        foreach (var part in Enum.GetValues<Update>())
        {
            if (part != Update.UpdateLevel)
                Take(part, record);
        }

        createTime = record.RegTime;
        SelectedHero = (int)record.SelectHero;
        GetFirstRechargeReward = record.GetFirstRechargeReward;
        GuildId = record.GuildId;
    }

    private static void Change<TValue>(ref TValue stored, TValue value, Notice<TValue, TValue> changed)
        where TValue : IEquatable<TValue>
    {
        var old = stored;
        stored = value;
        if (!old.Equals(value))
            changed.Raise(old, value);
    }

    private void OnUpdatePlayerAck(NetMessage message)
    {
        if (Util.BodyOf<UpdatePlayerAck>(message) is not { Player: { } record } update)
            return;
        foreach (var part in Enum.GetValues<Update>())
        {
            if ((update.Mask >> (int)part & 1) != 0)
                Take(part, record);
        }

        UpdatePlayerData();
        UpdateBalanceData();
    }

    private void Take(Update part, NetMsg.PlayerData record)
    {
        switch (part)
        {
            case Update.UpdateNick: setPlayerName(record.FirstName, record.LastName, record.SecondName); break;
            case Update.UpdateLevel: TakeLevel((int)record.Level); break;
            case Update.UpdateExp: PlayerExp = (int)record.Exp; break;
            case Update.UpdateStamina: Provisions = (int)record.Stamina; break;
            case Update.UpdateCoin: NormalMoney = (int)record.Coin; break;
            case Update.UpdateGold: SpecialMoney = (int)record.Gold; break;
            case Update.UpdateBindGold: BindSpecialMoney = (int)record.Bindgold; break;
            case Update.UpdateVipLevel: VipLevel = (int)record.VipLevel; break;
            case Update.UpdateCityId: CurrentCityId = record.CityId; break;
            case Update.UpdateCampCityId: CampCityId = (int)record.CampCityId; break;
            case Update.UpdateForce: ForceId = (int)record.Force; break;
            case Update.UpdateNewGuide: TutorialId = (int)record.NewGuide; break;
            case Update.UpdateTitle: TitleId = (int)record.Title; break;
            case Update.UpdateContribution: Contribution = record.Contribution; break;
            case Update.UpdateContributionTotal: ContributionTotal = (int)record.ContributionTotal; break;
            case Update.UpdateReputation: Reputation = (int)record.Reputation; break;
            case Update.UpdateRank: RankId = (int)record.Rank; break;
            case Update.UpdateExploit: Exploit = (int)record.Exploit; break;
            case Update.UpdateWood: Wood = (int)record.Wood; break;
            case Update.UpdateStone: Stone = (int)record.Stone; break;
            case Update.UpdateIron: Iron = (int)record.Iron; break;
            case Update.UpdateSex: PlayerSex = (int)record.Sex; break;
            case Update.UpdateIcon: PlayerIcon = (int)record.Icon; break;
            case Update.UpdateSoldiers: TakeSoldiers(record.Soldiers); break;
        }
    }

    private void TakeLevel(int level)
    {
        if (level == PlayerLevel)
            return;
        PlayerLevel = level;
        if (level > 1)
        {
            PlayerLevelUped = true;
            UpdatePlayerData();
            PlatformSDK.Instance.OnEvent("levelUp");
        }

        if (level >= PVP_LIMIT_LEVEL)
            RefreshPvpInfo();
    }

    /// <summary>Updates <see cref="Soldiers"/>. If the server has sent numbers for only some types, the other types stay as they are.</summary>
    private void TakeSoldiers(IList<uint> soldiers)
    {
        Copy(soldiers, Soldiers);
        OnSoldiersChanged.Raise();
    }

    private void ResetRecord()
    {
        PlayerExp = 0;
        PlayerLevel = 1;
        NormalMoney = SpecialMoney = Provisions = Wood = Stone = Iron = 0;
        ForceId = TutorialId = TitleId = RankId = 0;
        GuildId = 0;
        Reputation = ContributionTotal = Exploit = 0;
        Contribution = 0;
        Array.Clear(Soldiers);
    }
}
