namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base class. Used by the guide's rows about the goals of a chapter.</summary>
public sealed class EnterCycleN1 : EnterBanquetListN1;
