using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player hands in a quest. There are no long speeches this time.</summary>
public sealed class SubmitSecondQuestActionSubmit : QuestStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!CanHandIn)
        {
            yield return Report();
            yield break;
        }

        var taken = TakeOver(PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_SUBMIT_DIALOG_START);
        yield return Wait.For(HandIn());
        yield return Report();
        yield return taken;
        if (Player.PlayerLevelUped)
            Pages.showPage(PAGE_LEVEL_UP);
    }
}
