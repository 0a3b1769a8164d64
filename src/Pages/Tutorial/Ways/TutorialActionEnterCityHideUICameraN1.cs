namespace Hufu.Pages.Tutorial;

/// <summary>The same way on the second track.</summary>
public sealed class TutorialActionEnterCityHideUICameraN1 : TutorialActionEnterCity;
