namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base step. Used on the second track.</summary>
public sealed class TutorialActionEnterCityHideUICameraN1 : TutorialActionEnterCity;
