using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Makes the quests available on the guide's first track, without telling the player.</summary>
public sealed class ChooseFirstQuestActionUnlock : TutorialActionBase
{
    public override void Show() => Done = true;
}
