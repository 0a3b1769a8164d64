namespace Hufu.Pages.Tutorial;

/// <summary>
/// Guides the player to the list of banquets, exactly like the base class. The separate name is meant for the part of the guide about a chapter's
/// goals.
/// </summary>
public sealed class EnterCycleN1 : EnterBanquetListN1;
