namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base class. Used for the story of the player's country.</summary>
public sealed class EnterBiographyForCountryN1 : EnterBiographyN1;
