using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The hero does the work; after some words about it the player stands in the town again.</summary>
public sealed class ExcuteFirstQuestActionExcuteQuest : WayStep
{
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

        var shown = When(PAGE_QUEST_RESULT, EVENT_QUEST_RESULT_ANIMATION_END);
        var closed = When(PAGE_QUEST_RESULT, EVENT_QUEST_RESULT_CLICK_CLOSE_BUTTON, _ => LetGo());
        var over = TakeOver(PAGE_QUEST_RESULT, EVENT_FORMATION_END);
        yield return Press(PAGE_CITY_CONSTRUCT, DATA_CITY_CONSTRUCT_EXCUTE_BUTTON, EVENT_CITY_CONSTRUCT_CLICK_EXCUTE_BUTTON);
        yield return Report();
        yield return shown;
        yield return Wait.For(SeeResult(closed));
        yield return Lead(PAGE_QUEST_RESULT, DATA_QUEST_RESULT_CLOSE_BUTTON, closed, Light.Ring);
        yield return over;
        yield return Speak();
        var outside = When(WorldEventType.WORLD_EVENT_BACK_TO_CITY);
        Pages.hidePage(PAGE_CITY_FARMLAND);
        CityController.Instance?.BackToCity();
        yield return outside;
    }

    /// <summary>He may close it at once; otherwise it stays until all its numbers stand and a slow reader has read them.</summary>
    private IEnumerator<Wait> SeeResult(GuideMoment closed)
    {
        IsPatient = true;
        if (TutorialSystem.Instance.GetData(PAGE_QUEST_RESULT, DATA_QUEST_RESULT_CLOSE_BUTTON) is { ActiveInTree: true } way)
            Point(way, Light.Ring, finger: false);
        var result = Pages.ShowPanels.FirstOrDefault(static page => page.PageName == PAGE_QUEST_RESULT);
        yield return Wait.Until(() => closed.IsPast || result is not { IsShowed: true, IsTold: false });
        var end = Time.RealNow + (result == null ? 0 : ReadingPace.SecondsFor(result));
        yield return Wait.Until(() => closed.IsPast || Time.RealNow > end);
        IsPatient = false;
    }
}
