using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The advisers. The player assigns heroes to seats, which the code calls fields. An adviser leads jobs that the server does for the player,
/// and gives them bonuses.</content>
public sealed partial class PlayerData
{
    /// <summary>Raised when a job or the adviser on one field has changed.</summary>
    public Notice OnFieldOneChanged { get; } = new();

    /// <summary>Raised when the server has sent the advisers on all fields.</summary>
    public Notice OnFieldInfosChanged { get; } = new();

    public Notice OnHeroSet { get; } = new();

    public List<WorkAgentFieldItem> FieldData { get; private set; } = [];

    /// <summary>The running jobs, at most one of each type.</summary>
    public List<WorkAgentEvent> AgentData { get; private set; } = [];

    /// <summary>The field whose adviser leads each type of job. Contains only types that have an adviser.</summary>
    public Dictionary<WorkAgentType, int> AgentFieldUseData { get; } = [];

    /// <summary>Whether any field has an adviser.</summary>
    public bool IsHaveAgent => FieldData.Exists(static item => item.Heroclass != 0);

    /// <summary>Replaces all running jobs.</summary>
    public void OnWorkAgentDataAck(WorkAgentEventAllAck jobs)
    {
        AgentData = [.. jobs.Events];
        NamedEvents.Send(Const.UIEvents.EVENT_REFRESH_ADVISER_RED_POINT);
    }

    /// <summary>Updates a job. If <paramref name="agent"/> contains no details, the job has ended and is removed.</summary>
    public void WorkAgentEvent(WorkAgentEvent agent, WorkAgentType type)
    {
        if (agent is { Border: null, Gather: null, Quest: null, Worldwar: null })
        {
            var over = AgentData.FindIndex(job => job.Type == type);
            if (over >= 0)
                AgentData.RemoveAt(over);
            return;
        }

        NamedEvents.Send(Const.UIEvents.EVENT_REFRESH_ADVISER_RED_POINT);
        var place = AgentData.FindIndex(job => job.Type == agent.Type);
        if (place >= 0)
            AgentData[place] = agent;
        else
            AgentData.Add(agent);
        TakeFieldOf(agent);
        OnFieldOneChanged.Raise();
    }

    private void OnAllAgentAck(NetMessage message)
    {
        if (Util.BodyOf<WorkAgentEventAllAck>(message) is not { } jobs)
            return;
        OnWorkAgentDataAck(jobs);
        foreach (var agent in AgentData)
            TakeFieldOf(agent);
        OnFieldOneChanged.Raise();
        NamedEvents.Send(Const.UIEvents.MILITARY_STATUS_AGENT_CHANGE);
    }

    private void TakeFieldOf(WorkAgentEvent agent)
    {
        var field = agent.FieldPos();
        if (field == 0)
            AgentFieldUseData.Remove(agent.Type);
        else
            AgentFieldUseData[agent.Type] = field;
    }

    private void OnFieldOneAck(NetMessage message)
    {
        if (Util.BodyOf<WorkAgentFieldItem>(message) is { } field)
            TakeField(field);
    }

    private void OnHeroSetAck(NetMessage message)
    {
        if (Util.BodyOf<WorkAgentFieldItem>(message) is not { } field)
            return;
        TakeField(field);
        OnHeroSet.Raise();
        NamedEvents.Send(Const.UIEvents.EVENT_ADVISER_SET_MILITARY);
    }

    private void TakeField(WorkAgentFieldItem field)
    {
        FieldData.RemoveAll(known => known.Pos == field.Pos);
        FieldData.Add(field);
        OnFieldOneChanged.Raise();
    }

    private void OnFieldInfosAck(NetMessage message)
    {
        if (Util.BodyOf<WorkAgentFieldInfo>(message) is not { } fields)
            return;
        FieldData = [.. fields.Infos];
        OnFieldInfosChanged.Raise();
        NamedEvents.Send(Const.UIEvents.EVENT_REFRESH_ADVISER_RED_POINT);
    }
}
