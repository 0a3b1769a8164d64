namespace Hufu.Game.State;

/// <summary>The gathering job that a page should show.</summary>
public sealed record GatherAgentDataWrapper(List<int> TeamIndexs, ulong ResourceId)
{
    /// <summary>Whether the page was opened from the list of advisers.</summary>
    public bool IsAgentPanelEnter { get; init; }

    /// <summary>Whether to gather at any point near the camp. <see cref="ResourceId"/> is then a type of resource.</summary>
    public bool isCity { get; init; }

    public int FirstTeamId { get; init; } = TeamIndexs[0];
}
