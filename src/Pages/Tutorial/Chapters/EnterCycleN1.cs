namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base class. Used in the part of the guide that is about the goals of a chapter.</summary>
public sealed class EnterCycleN1 : EnterBanquetListN1;
