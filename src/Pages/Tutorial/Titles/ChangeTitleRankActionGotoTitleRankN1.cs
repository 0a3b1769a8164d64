namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base class. Used in a row of the guide at whose start the player can be on various pages.</summary>
public sealed class ChangeTitleRankActionGotoTitleRankN1 : ChangeTitleRankActionEnterTitleRank;
