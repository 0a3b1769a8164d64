using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Gives way at once to the step behind it, which finds what its page has registered in the meantime.</summary>
public sealed class ChapterActionHelpGetData : TutorialActionBase
{
    public override void Show() => Done = true;
}
