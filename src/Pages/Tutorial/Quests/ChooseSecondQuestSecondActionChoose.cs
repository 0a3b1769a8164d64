using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Tutorial step in which the player accepts a quest and leaves the city hall. The tutorial shows its own text instead of the quest's dialog.
/// </summary>
public sealed class ChooseSecondQuestSecondActionChoose : QuestStep
{
    protected override bool SpeaksAtOnce => false;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Wait.For(Accept(EVENT_CITY_CITY_HALL_QUEST_ACCEPT_DIALOG_START));
        yield return Speak();
        yield return Wait.For(LeaveHall());
    }
}
