using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player takes on a quest; in place of its own talk the guide speaks, and then leads him out into the town.</summary>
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
