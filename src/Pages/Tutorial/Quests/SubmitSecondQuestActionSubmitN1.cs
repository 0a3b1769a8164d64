using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>On the second track the player hears the thanks for his quest and sees its pay.</summary>
public sealed class SubmitSecondQuestActionSubmitN1 : QuestStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!CanHandIn)
        {
            yield return Report();
            yield break;
        }

        var paid = When(PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_SUBMIT_DIALOG_END);
        yield return Wait.For(HandIn());
        yield return Report();
        yield return paid;
        if (Player.PlayerLevelUped)
            Pages.showPage(PAGE_LEVEL_UP);
    }
}
