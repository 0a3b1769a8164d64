namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player to the page of all stories. From there, the tutorial continues with the story of the player's country.</summary>
public sealed class EnterBiographyForCountryN1 : EnterBiographyN1;
