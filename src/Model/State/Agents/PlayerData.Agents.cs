using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The player's advisers. They are heroes with a seat in the council (some names in the code call a seat a "field"). Advisers give bonuses
/// and can lead jobs for the player.</content>
public sealed partial class PlayerData
{
    /// <summary>Raised when a seat in the council has changed, and when an adviser's job has started, changed or ended.</summary>
    public Notice OnFieldOneChanged { get; } = new();

    /// <summary>Raised when the server has sent all advisers.</summary>
    public Notice OnFieldInfosChanged { get; } = new();

    public Notice OnHeroSet { get; } = new();

    public List<WorkAgentFieldItem> FieldData { get; private set; } = [];

    /// <summary>The jobs that advisers are leading now, at most one of each type.</summary>
    public List<WorkAgentEvent> AgentData { get; private set; } = [];

    /// <summary>For each type of job, the seat number of the adviser who is responsible for it. The first seat in the council has number 1.</summary>
    public Dictionary<WorkAgentType, int> AgentFieldUseData { get; } = [];

    /// <summary>Whether the player has any adviser.</summary>
    public bool IsHaveAgent => FieldData.Exists(static item => item.Heroclass != 0);

    /// <summary>Replaces the list of the advisers' jobs with a new list from the server.</summary>
    public void OnWorkAgentDataAck(WorkAgentEventAllAck jobs)
    {
        AgentData = [.. jobs.Events];
        NamedEvents.Send(Const.UIEvents.EVENT_REFRESH_ADVISER_RED_POINT);
    }

    /// <summary>Updates an adviser's job. If <paramref name="agent"/> contains no details, the job has ended and is removed.</summary>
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
