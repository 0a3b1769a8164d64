namespace Hufu.Pages.Tutorial;

/// <summary>The same way, to the story of the player's country.</summary>
public sealed class EnterBiographyForCountryN1 : EnterBiographyN1;
