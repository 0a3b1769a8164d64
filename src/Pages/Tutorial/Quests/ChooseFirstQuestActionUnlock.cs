using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Makes quests available without telling the player. This step belongs to the first variant (track) of the guide.</summary>
public sealed class ChooseFirstQuestActionUnlock : TutorialActionBase
{
    public override void Show() => Done = true;
}
