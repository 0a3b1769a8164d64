namespace Hufu.Pages.Tutorial;

/// <summary>A second name for the tutorial step <see cref="EnterBanquetListN1"/>. The layout files of tutorial pages can use either name.</summary>
public sealed class EnterCycleN1 : EnterBanquetListN1;
