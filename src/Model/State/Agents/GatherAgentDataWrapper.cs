namespace Hufu.Game.State;

/// <summary>Tells the page for gathering jobs which teams and which resource to show.</summary>
public sealed record GatherAgentDataWrapper(List<int> TeamIndexs, ulong ResourceId)
{
    /// <summary>Whether the player opened the page from the list of advisers.</summary>
    public bool IsAgentPanelEnter { get; init; }

    /// <summary>
    /// If true, the teams gather a certain type of resource at any points near the camp, and <see cref="ResourceId"/> is the type. If false, they
    /// gather at one point, and <see cref="ResourceId"/> is the id of this point.
    /// </summary>
    public bool isCity { get; init; }

    public int FirstTeamId { get; init; } = TeamIndexs[0];
}
