namespace Hufu.Pages.Tutorial;

/// <summary>The same step as the base class, under a second name. The files of tutorial pages refer to steps by their class names.</summary>
public sealed class EnterCycleN1 : EnterBanquetListN1;
