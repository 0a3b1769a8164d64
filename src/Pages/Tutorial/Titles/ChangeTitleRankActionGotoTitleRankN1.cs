namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base class. Used in a part of the guide that can start on various pages.</summary>
public sealed class ChangeTitleRankActionGotoTitleRankN1 : ChangeTitleRankActionEnterTitleRank;
