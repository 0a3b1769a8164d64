using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// The player's guild as pages last asked for it, the guilds of the last search, and the technologies that strengthen the
/// player. Pages send the requests and hand the replies over.
/// </summary>
public sealed class LegionGuildData(PlayerData player)
{
    /// <summary>The server has told about the player's guild and his place in it.</summary>
    public Notice OnUpdateMyLegionInfoChanged { get; } = new();

    /// <summary>Tells the technology that changed.</summary>
    public Notice<int> OnUpdateTechUserBuff { get; } = new();

    /// <summary>Somebody asks to join, and nobody has looked at it.</summary>
    public bool NewApplyState { get; set; }

    public LGuildInfo LegionGuildInfo { get => OnUpdateMyLegionInfoChanged.Of(field); } = new();

    public List<LGuildInfo> LegionLists { get; } = [];

    public LGuildMemberInfo MGuildMemberInfo { get => OnUpdateMyLegionInfoChanged.Of(field); } = new();

    /// <summary>By technology.</summary>
    public Dictionary<int, TechBuffCopy> TechUserBuffDict { get; } = [];

    internal void Listen()
    {
        Pushes.Take(MessageId.SCGuildApplyUpdateNtf, OnGuildApplyNotify);
        Pushes.Take(MessageId.GuildTechUserBuffLevelUpReq, OnTechUserBuffLevelChanged);
        Pushes.Take(MessageId.GuildTechUserBuffReq, OnTechUserBuffsAck);
    }

    public void UpdateMyLegionInfo(SCQuerySelfGuildInfoAck? reply, Action? action = null)
    {
        if (reply?.GuildInfo is { } guild)
        {
            LegionGuildInfo.TakeOwn(guild);
            if (reply.Member != null)
                LegionGuildInfo.TakeSalary(guild, reply.Member.SalaryInfo);
            MGuildMemberInfo.Take(reply.Member);
            OnUpdateMyLegionInfoChanged.Raise();
        }

        action?.Invoke();
    }

    public void UpdateLegionLists(SCQueryGuildListAck? reply, Action? action = null) => TakeList(reply?.GuildInfoList, action);

    public void UpdateLegionLists(SCSearchGuildAck? reply, Action? action = null) => TakeList(reply?.GuildInfoList, action);

    /// <summary>Notes that the player has asked to join a listed guild; false when it isn't listed.</summary>
    public bool UpdateLegionData(ulong guildId)
    {
        if (LegionLists.Find(guild => guild.LegionId == guildId) is not { } guild)
            return false;
        guild.isApply = true;
        return true;
    }

    /// <summary>The holder of a post may do something to a member, who must not stand above him.</summary>
    public bool GetPrivilegeByTitle(int operatorTitle, int selectTitle, int type) =>
        operatorTitle <= selectTitle && GetPrivilegeByTitle(operatorTitle, type);

    public bool GetPrivilegeByTitle(int operatorTitle, int type) =>
        operatorTitle >= 0 && operatorTitle <= GuildPosts.Lowest
        && LegionGuildInfo.GuildPrivileges.Find(entry => (int)entry.GuildTitle == operatorTitle) is { } rights
        && (rights.Privilege >> type & 1) != 0;

    /// <summary>Takes all technologies that strengthen the player.</summary>
    public void InitTechBuffsInfo(GuildTechUserBuffAck reply)
    {
        TechUserBuffDict.Clear();
        foreach (var buff in reply.TBuffs)
            Take(buff);
    }

    /// <summary>Takes one technology that changed.</summary>
    public void UpdateTechBuffInfo(TechUserBuff buff, Action? action = null)
    {
        Take(buff);
        action?.Invoke();
        OnUpdateTechUserBuff.Raise(buff.Id);
    }

    /// <summary>Lets the technologies work again, after the player has joined a guild.</summary>
    public void ReAddTechBuffsData()
    {
        foreach (var buff in TechUserBuffDict.Values)
            Apply(buff);
    }

    /// <summary>Takes their effect away, after the player has left the guild; they come back with the next one.</summary>
    public void RemoveTechBuff() => EffectData.Instance.RemoveAllGuildTechBuff();

    private void TakeList(IEnumerable<GuildInfo>? guilds, Action? action)
    {
        if (guilds != null)
        {
            LegionLists.Clear();
            foreach (var info in guilds)
            {
                var guild = new LGuildInfo();
                guild.Take(info);
                LegionLists.Add(guild);
            }
        }

        action?.Invoke();
    }

    private void Take(TechUserBuff buff) => Apply(TechUserBuffDict[buff.Id] = TechBuffCopy.Of(buff));

    private void Apply(TechBuffCopy buff)
    {
        if (player.GuildId != 0)
            EffectData.Instance.UpdateGuildTechBuffData(buff.Id, buff.Lv);
    }

    private void OnGuildApplyNotify(NetMessage message)
    {
        NewApplyState = true;
        NamedEvents.Send(Const.UIEvents.EVENT_GUILD_MEMBER_NEW_APPLY);
    }

    private void OnTechUserBuffsAck(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError)
            InitTechBuffsInfo(message.GetData<GuildTechUserBuffAck>()!);
    }

    private void OnTechUserBuffLevelChanged(NetMessage message)
    {
        if (Util.BodyOf<TechUserBuff>(message) is { } reply)
            UpdateTechBuffInfo(reply);
    }
}
