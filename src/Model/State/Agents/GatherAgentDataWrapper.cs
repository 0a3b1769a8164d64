namespace Hufu.Game.State;

/// <summary>The job of gathering that a page is to show.</summary>
public sealed record GatherAgentDataWrapper(List<int> TeamIndexs, ulong ResourceId)
{
    /// <summary>The page was opened from the list of advisers.</summary>
    public bool IsAgentPanelEnter { get; init; }

    /// <summary>Any point near the camp will do: <see cref="ResourceId"/> is a kind of resource then.</summary>
    public bool isCity { get; init; }

    public int FirstTeamId { get; init; } = TeamIndexs[0];
}
