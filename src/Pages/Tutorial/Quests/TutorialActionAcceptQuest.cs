using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player takes on a quest, hears what it is about, and is led out into the town.</summary>
public sealed class TutorialActionAcceptQuest : QuestStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Wait.For(Accept(EVENT_CITY_CITY_HALL_QUEST_ACCEPT_DIALOG_END));
        yield return Wait.For(LeaveHall());
    }
}
