using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>An empty step. It delays the next step a little, so that the page for that step has time to register its button.</summary>
public sealed class ChapterActionHelpGetData : TutorialActionBase
{
    public override void Show() => Done = true;
}
