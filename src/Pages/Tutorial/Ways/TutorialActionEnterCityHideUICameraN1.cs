namespace Hufu.Pages.Tutorial;

/// <summary>Another name for <see cref="TutorialActionEnterCity"/>, for layouts of the guide's second track. No layout uses it at present.</summary>
public sealed class TutorialActionEnterCityHideUICameraN1 : TutorialActionEnterCity;
