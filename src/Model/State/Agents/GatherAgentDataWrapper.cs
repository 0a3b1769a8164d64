namespace Hufu.Game.State;

/// <summary>Tells the page for gathering jobs which teams and which resource to show.</summary>
public sealed record GatherAgentDataWrapper(List<int> TeamIndexs, ulong ResourceId)
{
    /// <summary>Whether the page for gathering jobs was opened from the list of advisers.</summary>
    public bool IsAgentPanelEnter { get; init; }

    /// <summary>
    /// True if <see cref="ResourceId"/> is a type of resource, such as wood. False if <see cref="ResourceId"/> is the id of a single resource point
    /// on the map. Cities play no role here, despite the property's name.
    /// </summary>
    public bool isCity { get; init; }

    public int FirstTeamId { get; init; } = TeamIndexs[0];
}
