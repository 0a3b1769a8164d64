namespace Hufu.Pages.Tutorial;

/// <summary>Used on the guide's second track, where it does the same as its base class.</summary>
public sealed class TutorialActionEnterCityHideUICameraN1 : TutorialActionEnterCity;
