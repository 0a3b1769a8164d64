namespace Hufu.Game.State;

/// <summary>Tells the page for gathering jobs which teams and which resource to show.</summary>
public sealed record GatherAgentDataWrapper(List<int> TeamIndexs, ulong ResourceId)
{
    /// <summary>Whether the page for gathering jobs was opened from the list of advisers.</summary>
    public bool IsAgentPanelEnter { get; init; }

    /// <summary>
    /// True if the teams gather one type of resource, at any point of the map that has it. <see cref="ResourceId"/> is then the type of the resource.
    /// False if the teams gather only at one point. <see cref="ResourceId"/> is then the id of this point.
    /// </summary>
    public bool isCity { get; init; }

    public int FirstTeamId { get; init; } = TeamIndexs[0];
}
