using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player accepts a quest, learns what it is about, and leaves the city hall.</summary>
public sealed class TutorialActionAcceptQuest : QuestStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Wait.For(Accept(EVENT_CITY_CITY_HALL_QUEST_ACCEPT_DIALOG_END));
        yield return Wait.For(LeaveHall());
    }
}
