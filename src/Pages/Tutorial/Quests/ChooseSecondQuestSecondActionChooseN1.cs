using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>On the second track the guide speaks first, and the player stays in the hall.</summary>
public sealed class ChooseSecondQuestSecondActionChooseN1 : QuestStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var talk = TakeOver(PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_ACCEPT_DIALOG_START);
        yield return Said();
        if (IsUnderWay)
        {
            yield return Report();
            yield break;
        }

        yield return Wait.For(Accept());
        yield return Report();
        yield return talk;
    }
}
