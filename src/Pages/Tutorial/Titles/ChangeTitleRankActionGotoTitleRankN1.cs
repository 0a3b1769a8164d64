namespace Hufu.Pages.Tutorial;

/// <summary>To the ranks, from the entry or from wherever the last row has left the player.</summary>
public sealed class ChangeTitleRankActionGotoTitleRankN1 : ChangeTitleRankActionEnterTitleRank;
