/*
 * Has the player start the work and close the result page, then speaks the step's text and returns
 * to the city. Without an unfinished farmland quest, it only reports and leaves the buildings.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the hero works on the quest. After a text, the player returns to the city.</summary>
public sealed class ExcuteFirstQuestActionExcuteQuest : WayStep
{
    /// <summary>
    /// Guide calls Speak itself, after the result page is over.
    /// </summary>
    protected override bool SpeaksAtOnce => false;

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        HeroId = Util.GetTutorialVisitHero();
    }

    protected override IEnumerator<Wait> Guide()
    {
        if (!ExcuteFirstQuestActionChooseQuest.HasWork)
        {
            yield return Report();
            yield return Wait.For(LeaveBuildings());
            yield break;
        }

        // These three waits must exist before the tap on the execute button, since the events they
        // wait for follow from it.
        var shown = When(PAGE_QUEST_RESULT, EVENT_QUEST_RESULT_ANIMATION_END);
        var closed = When(PAGE_QUEST_RESULT, EVENT_QUEST_RESULT_CLICK_CLOSE_BUTTON);
        var over = TakeOver(PAGE_QUEST_RESULT, EVENT_FORMATION_END);
        yield return Press(PAGE_CITY_CONSTRUCT, DATA_CITY_CONSTRUCT_EXCUTE_BUTTON, EVENT_CITY_CONSTRUCT_CLICK_EXCUTE_BUTTON);
        yield return Report();
        yield return shown;
        yield return Press(PAGE_QUEST_RESULT, DATA_QUEST_RESULT_CLOSE_BUTTON, closed, Light.Ring);
        yield return over;
        yield return Speak();
        // Created before BackToCity, so that the event isn't missed even if that call raises it
        // immediately.
        var outside = When(WorldEventType.WORLD_EVENT_BACK_TO_CITY);
        Pages.hidePage(PAGE_CITY_FARMLAND);
        CityController.Instance?.BackToCity();
        yield return outside;
    }
}
