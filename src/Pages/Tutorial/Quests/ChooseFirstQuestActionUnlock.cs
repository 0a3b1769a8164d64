using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>On the first track the quests open without a word.</summary>
public sealed class ChooseFirstQuestActionUnlock : TutorialActionBase
{
    public override void Show() => Done = true;
}
