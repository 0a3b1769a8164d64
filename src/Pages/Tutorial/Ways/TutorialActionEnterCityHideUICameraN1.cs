namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base class. Used on the guide's second track.</summary>
public sealed class TutorialActionEnterCityHideUICameraN1 : TutorialActionEnterCity;
