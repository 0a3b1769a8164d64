using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player accepts a quest in the city hall. Used in the second and the fourth variant (track) of the tutorial.</summary>
public sealed class ChooseSecondQuestSecondActionChooseN1 : QuestStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Said();
        yield return Wait.For(Accept(EVENT_CITY_CITY_HALL_QUEST_ACCEPT_DIALOG_START));
    }
}
