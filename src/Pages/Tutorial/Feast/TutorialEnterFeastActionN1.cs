namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base class. Used on the guide's longer tracks.</summary>
public sealed class TutorialEnterFeastActionN1 : TutorialEnterFeastAction;
