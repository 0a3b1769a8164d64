using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The advisers: jobs that the server does for the player, and the fields in which heroes stand for them.</content>
public sealed partial class PlayerData
{
    /// <summary>Comes when a job or one field changed.</summary>
    public Notice OnFieldOneChanged { get; } = new();

    /// <summary>Comes when all fields were told.</summary>
    public Notice OnFieldInfosChanged { get; } = new();

    public Notice OnHeroSet { get; } = new();

    public List<WorkAgentFieldItem> FieldData { get; private set; } = [];

    /// <summary>The running jobs, one at most of each type.</summary>
    public List<WorkAgentEvent> AgentData { get; private set; } = [];

    /// <summary>The field that each type of job takes; a type without one is missing.</summary>
    public Dictionary<WorkAgentType, int> AgentFieldUseData { get; } = [];

    /// <summary>A hero stands in some field.</summary>
    public bool IsHaveAgent => FieldData.Exists(static item => item.Heroclass != 0);

    /// <summary>Takes all running jobs.</summary>
    public void OnWorkAgentDataAck(WorkAgentEventAllAck jobs)
    {
        AgentData = [.. jobs.Events];
        NamedEvents.Send(Const.UIEvents.EVENT_REFRESH_ADVISER_RED_POINT);
    }

    /// <summary>Takes one changed job; one without any details is over.</summary>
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
