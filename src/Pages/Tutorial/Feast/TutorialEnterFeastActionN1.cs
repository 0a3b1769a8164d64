namespace Hufu.Pages.Tutorial;

/// <summary>The same way on the longer tracks.</summary>
public sealed class TutorialEnterFeastActionN1 : TutorialEnterFeastAction;
