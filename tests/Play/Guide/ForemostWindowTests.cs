using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Pages.Items;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>The guide's hand never points at something behind a window, and what the player sees in front of him works.</summary>
public sealed class ForemostWindowTests : IDisposable
{
    private const int Troop = 23;
    private const int Adventure = 26;
    private const int Aims = 28;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    private static TutorialControllerBase? Lesson => MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().LastOrDefault();

    [Fact]
    public void What_lies_over_the_lesson_is_closed_first()
    {
        var player = game.BeginAt(Troop);
        player.Until(static () => Lesson is { CircleHint.Target: not null });
        var pointed = Lesson!.CircleHint.Target;
        MenuManager.Instance.showPage(PAGE_ASSISTANT);
        var window = game.Await<PopupPage>(PAGE_ASSISTANT);
        game.Until(() => Lesson.CircleHint.Target is { } lit && lit != pointed);
        PlayedGame.Keep("window-over-lesson");
        Assert.Equal(window.WayOut, Lesson.CircleHint.Target!.Node);
        PlayedGame.Tap(Lesson.FingerObject.Position.X, Lesson.FingerObject.Position.Y);
        game.AwaitGone(PAGE_ASSISTANT);
        game.Until(() => Lesson.CircleHint.Target == pointed);
        player.UntilDone(Troop);
    }

    /// <summary>The guide lets him look around on the page of his country's aims, from which more leads on than the way out that is lit.</summary>
    [Fact]
    public void Whoever_finds_another_way_out_has_taken_the_lit_one()
    {
        var player = game.BeginAt(Aims);
        player.Until(static () => Lesson is { CircleHint.Target: not null } && MenuManager.Instance.getPageState(PAGE_WORLD_OBJECTIVES_SELECT) == MenuPanel.Status.SHOW);
        var way = Lesson!.CircleHint.Target!.Node;
        PlayedGame.Tap(PlayedGame.Find<CurrencyUpdate>(PAGE_WORLD_OBJECTIVES_SELECT).GetWayProvisionsButton!);
        var ways = game.Await<GetWayPanelUI>(PAGE_GET_WAY_MESSAGEBOX_UI);
        game.Settle();
        PlayedGame.Tap(ways.WayItemWrapContent.Items[0].trans.Get<WayItemUI>()!.GoOnButton.Node);
        game.AwaitGone(PAGE_WORLD_OBJECTIVES_SELECT);
        game.Until(static () => TutorialSystem.Instance.LastId >= Aims);
        Assert.False(way.ActiveInTree);
    }

    /// <summary>The words of the innkeeper, the briefing's button and the page of the find agree.</summary>
    [Fact]
    public void A_find_is_where_the_innkeeper_has_said()
    {
        var player = game.BeginAt(Adventure);
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_PLAYER_RESOURCE));
        game.Settle();
        PlayedGame.Keep("find");
        var find = Assert.Single(PlayerData.Instance.AdvDataNew.getEvents());
        var point = PlayerData.Instance.Resources[find.ResourceId];
        Assert.Contains(Util.CityName(Util.sGetNearestCityAroundPath(point.Place!.Path)), find.Description);
        player.UntilDone(Adventure + 1);
    }
}
