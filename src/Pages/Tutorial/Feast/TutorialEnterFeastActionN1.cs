namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base step. Used on the longer tracks.</summary>
public sealed class TutorialEnterFeastActionN1 : TutorialEnterFeastAction;
