namespace Hufu.Game.State;

/// <summary>Tells the page for gathering jobs which teams and which resource to show.</summary>
public sealed record GatherAgentDataWrapper(List<int> TeamIndexs, ulong ResourceId)
{
    /// <summary>Whether the page for gathering jobs was opened from the list of advisers.</summary>
    public bool IsAgentPanelEnter { get; init; }

    /// <summary>Whether <see cref="ResourceId"/> is a type of resource, for example wood, instead of the id of a resource point.</summary>
    public bool isCity { get; init; }

    public int FirstTeamId { get; init; } = TeamIndexs[0];
}
