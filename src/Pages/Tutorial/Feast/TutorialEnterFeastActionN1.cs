namespace Hufu.Pages.Tutorial;

/// <summary>Does the same as the base class. This class only exists because the page TutorialFeastN1 uses its name.</summary>
public sealed class TutorialEnterFeastActionN1 : TutorialEnterFeastAction;
