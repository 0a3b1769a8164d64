using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player hands in a quest, and receives thanks and the award.</summary>
public class TutorialActionSubmitQuest : QuestStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!CanHandIn)
        {
            yield return Report();
            yield break;
        }

        var end = Thanks();
        yield return Wait.For(HandIn());
        yield return Report();
        yield return end;
    }

    /// <summary>
    /// Returns the event after which the step ends. By default, the step ends after the dialog in which the player is thanked for the quest.
    /// </summary>
    protected virtual GuideMoment Thanks() => When(PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_SUBMIT_DIALOG_END);
}
