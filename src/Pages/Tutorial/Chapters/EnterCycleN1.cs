namespace Hufu.Pages.Tutorial;

/// <summary>The same step as the base class, under a separate name for the guide about a chapter's goals.</summary>
public sealed class EnterCycleN1 : EnterBanquetListN1;
