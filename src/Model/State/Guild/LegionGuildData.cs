using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// The player's guild, the guilds of the last search, and the guild technologies that help the player. The data is as old as the last request; pages
/// send the requests and pass the replies on.
/// </summary>
public sealed class LegionGuildData(PlayerData player)
{
    /// <summary>Raised when the server has sent the player's guild and membership data.</summary>
    public Notice OnUpdateMyLegionInfoChanged { get; } = new();

    /// <summary>Raised with the id of a guild technology that has changed.</summary>
    public Notice<int> OnUpdateTechUserBuff { get; } = new();

    /// <summary>Whether there is a new application to join the guild that nobody has looked at.</summary>
    public bool NewApplyState { get; set; }

    public LGuildInfo LegionGuildInfo { get => OnUpdateMyLegionInfoChanged.Of(field); } = new();

    public List<LGuildInfo> LegionLists { get; } = [];

    public LGuildMemberInfo MGuildMemberInfo { get => OnUpdateMyLegionInfoChanged.Of(field); } = new();

    /// <summary>The guild technologies that help the player, by id.</summary>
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

    /// <summary>Marks a listed guild as one that the player has applied to. Returns false if it isn't listed.</summary>
    public bool UpdateLegionData(ulong guildId)
    {
        if (LegionLists.Find(guild => guild.LegionId == guildId) is not { } guild)
            return false;
        guild.isApply = true;
        return true;
    }

    /// <summary>Returns whether a member's post gives them a right over another member, whose post must not be higher.</summary>
    /// <param name="type">Number of the right.</param>
    public bool GetPrivilegeByTitle(int operatorTitle, int selectTitle, int type) =>
        operatorTitle <= selectTitle && GetPrivilegeByTitle(operatorTitle, type);

    public bool GetPrivilegeByTitle(int operatorTitle, int type) =>
        operatorTitle >= 0 && operatorTitle <= GuildPosts.Lowest
        && LegionGuildInfo.GuildPrivileges.Find(entry => (int)entry.GuildTitle == operatorTitle) is { } rights
        && (rights.Privilege >> type & 1) != 0;

    /// <summary>Replaces all guild technologies that help the player.</summary>
    public void InitTechBuffsInfo(GuildTechUserBuffAck reply)
    {
        TechUserBuffDict.Clear();
        foreach (var buff in reply.TBuffs)
            Take(buff);
    }

    /// <summary>Updates a guild technology.</summary>
    public void UpdateTechBuffInfo(TechUserBuff buff, Action? action = null)
    {
        Take(buff);
        action?.Invoke();
        OnUpdateTechUserBuff.Raise(buff.Id);
    }

    /// <summary>Activates the guild technologies again, after the player has joined a guild.</summary>
    public void ReAddTechBuffsData()
    {
        foreach (var buff in TechUserBuffDict.Values)
            Apply(buff);
    }

    /// <summary>Deactivates the guild technologies, after the player has left the guild. They are kept for the next guild.</summary>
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
