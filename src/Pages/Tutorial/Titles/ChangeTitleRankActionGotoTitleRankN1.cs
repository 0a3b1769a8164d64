namespace Hufu.Pages.Tutorial;

/// <summary>Does the same as its base class. It only exists because the layouts of two tutorial pages refer to this name.</summary>
public sealed class ChangeTitleRankActionGotoTitleRankN1 : ChangeTitleRankActionEnterTitleRank;
