namespace Hufu.Game.State;

/// <summary>Tells the page for gathering jobs which teams and which resource to show.</summary>
public sealed record GatherAgentDataWrapper(List<int> TeamIndexs, ulong ResourceId)
{
    /// <summary>Whether the player opened the page from the list of advisers.</summary>
    public bool IsAgentPanelEnter { get; init; }

    /// <summary>
    /// Whether the teams gather at any resource point near the camp. <see cref="ResourceId"/> is then a type of resource, not the id of a point.
    /// </summary>
    public bool isCity { get; init; }

    public int FirstTeamId { get; init; } = TeamIndexs[0];
}
