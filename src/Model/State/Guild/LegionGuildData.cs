using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// The player's guild, its technologies, and the guilds found by the player's last search. The data about guilds can be outdated, because the server
/// only sends it on request.
/// </summary>
public sealed class LegionGuildData(PlayerData player)
{
    /// <summary>Raised when the server has sent the player's guild and membership data.</summary>
    public Notice OnUpdateMyLegionInfoChanged { get; } = new();

    /// <summary>Raised when a guild technology has changed. Handlers receive its id.</summary>
    public Notice<int> OnUpdateTechUserBuff { get; } = new();

    /// <summary>Whether somebody has applied to join the guild since the player last looked at the applications.</summary>
    public bool NewApplyState { get; set; }

    public LGuildInfo LegionGuildInfo { get => OnUpdateMyLegionInfoChanged.Of(field); } = new();

    public List<LGuildInfo> LegionLists { get; } = [];

    public LGuildMemberInfo MGuildMemberInfo { get => OnUpdateMyLegionInfoChanged.Of(field); } = new();

    /// <summary>The guild technologies that give bonuses to the player's heroes, by id.</summary>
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

    /// <summary>Stores that the player has applied to join a guild. Returns false if the guild isn't in <see cref="LegionLists"/>.</summary>
    public bool UpdateLegionData(ulong guildId)
    {
        if (LegionLists.Find(guild => guild.LegionId == guildId) is not { } guild)
            return false;
        guild.isApply = true;
        return true;
    }

    /// <summary>
    /// Returns whether a member may do something with another member, such as expelling them. The other member's post must not be higher.
    /// </summary>
    /// <param name="operatorTitle">Post of the member who wants to act.</param>
    /// <param name="selectTitle">Post of the other member.</param>
    /// <param name="type">Number of the permission that the action requires.</param>
    public bool GetPrivilegeByTitle(int operatorTitle, int selectTitle, int type) =>
        operatorTitle <= selectTitle && GetPrivilegeByTitle(operatorTitle, type);

    public bool GetPrivilegeByTitle(int operatorTitle, int type) =>
        operatorTitle >= 0 && operatorTitle <= GuildPosts.Lowest
        && LegionGuildInfo.GuildPrivileges.Find(entry => (int)entry.GuildTitle == operatorTitle) is { } rights
        && (rights.Privilege >> type & 1) != 0;

    /// <summary>Replaces all guild technologies by those in the server's reply.</summary>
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

    /// <summary>Activates the bonuses of the guild technologies. Call this when the player has joined a guild.</summary>
    public void ReAddTechBuffsData()
    {
        foreach (var buff in TechUserBuffDict.Values)
            Apply(buff);
    }

    /// <summary>
    /// Ends the bonuses of the guild technologies. Called when the player has left the guild. The levels of the technologies stay stored, and count
    /// again in the player's next guild.
    /// </summary>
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
