using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// A step that does nothing. In the second variant of the tutorial, <see cref="ChooseFirstQuestActionUnlockN1"/> announces at this point that quests
/// are available.
/// </summary>
public sealed class ChooseFirstQuestActionUnlock : TutorialActionBase
{
    public override void Show() => Done = true;
}
