using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// A tutorial step that does nothing. In some variants of the tutorial, <see cref="ChooseFirstQuestActionUnlockN1"/> takes its place and tells the
/// player that quests are available.
/// </summary>
public sealed class ChooseFirstQuestActionUnlock : TutorialActionBase
{
    public override void Show() => Done = true;
}
