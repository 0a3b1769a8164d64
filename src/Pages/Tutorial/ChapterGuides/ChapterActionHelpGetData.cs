using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Ends at once. This delays the next step, so that its page has time to register the button.</summary>
public sealed class ChapterActionHelpGetData : TutorialActionBase
{
    public override void Show() => Done = true;
}
