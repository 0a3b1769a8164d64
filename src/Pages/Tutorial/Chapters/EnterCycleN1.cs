namespace Hufu.Pages.Tutorial;

/// <summary>The same way, for the goals of a chapter.</summary>
public sealed class EnterCycleN1 : EnterBanquetListN1;
