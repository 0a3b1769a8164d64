namespace Hufu.Pages.Tutorial;

/// <summary>Does the same as the base class. This step is meant for the second version of the tutorial, but isn't used at present.</summary>
public sealed class TutorialActionEnterCityHideUICameraN1 : TutorialActionEnterCity;
