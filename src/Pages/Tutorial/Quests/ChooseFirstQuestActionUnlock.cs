using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the quests without an announcement, on the guide's first track.</summary>
public sealed class ChooseFirstQuestActionUnlock : TutorialActionBase
{
    public override void Show() => Done = true;
}
