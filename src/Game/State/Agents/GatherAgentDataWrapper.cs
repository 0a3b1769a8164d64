namespace Hufu.Game.State;

/// <summary>The job of gathering that a page is to show.</summary>
public sealed record GatherAgentDataWrapper(List<int> TeamIndexs, ulong ResourceId)
{
    /// <summary>The page was opened from the list of advisers.</summary>
    public bool IsAgentPanelEnter { get; init; }

    public int FirstTeamId { get; init; } = TeamIndexs[0];
}
