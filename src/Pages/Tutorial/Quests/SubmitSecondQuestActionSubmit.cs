using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player hands in the second or third quest.</summary>
public sealed class SubmitSecondQuestActionSubmit : SubmitSecondQuestActionSubmitN1
{
    // Skip the dialog in which the player is thanked. The step ends when this dialog would normally open.
    protected override GuideMoment Thanks() => TakeOver(PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_SUBMIT_DIALOG_START);
}
