using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Step in which the player hands in the second or third quest. Skips the dialog in which the player is thanked. Belongs to the first version
/// ("track") of the guide.
/// </summary>
public sealed class SubmitSecondQuestActionSubmit : SubmitSecondQuestActionSubmitN1
{
    protected override GuideMoment Thanks() => TakeOver(PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_SUBMIT_DIALOG_START);
}
