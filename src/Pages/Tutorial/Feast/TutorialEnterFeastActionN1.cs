namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base class. The longer variants of the guide refer to the step by this name.</summary>
public sealed class TutorialEnterFeastActionN1 : TutorialEnterFeastAction;
