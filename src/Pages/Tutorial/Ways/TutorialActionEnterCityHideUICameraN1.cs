namespace Hufu.Pages.Tutorial;

/// <summary>
/// Another name for <see cref="TutorialActionEnterCity"/>. It is meant for the second version ("track") of the guide, but isn't used at present.
/// </summary>
public sealed class TutorialActionEnterCityHideUICameraN1 : TutorialActionEnterCity;
