using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Pages.Battle;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>In the guide the back key closes pages as ever, and whoever presses it is led on.</summary>
public sealed class BackKeyTests : IDisposable
{
    /// <summary>Lines and pictures over a page make room first.</summary>
    private const int MostPresses = 8;

    /// <summary>After so many frames something has happened.</summary>
    private const int Answered = 30;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    private static MenuPanel? Foremost => MenuManager.Existing?.ShowPanels
        .Where(static page => page is PopupPage or BuildingPage && page is { Layer: < TutorialSystem.GuideLayer, PageStatus: MenuPanel.Status.SHOW })
        .MaxBy(static page => page.Depth);

    /// <summary>He leaves every page once, and presses the key once wherever he does something without one.</summary>
    /// <param name="track">The track.</param>
    /// <param name="last">Its last row without a mini war, which he would have to win.</param>
    /// <param name="some">Of the pages that he comes to.</param>
    [Theory]
    [InlineData(1, 30, PAGE_CITY_CONSTRUCT, PAGE_PLAYER_RESOURCE_CHOOSE, PAGE_PLAYER_RESOURCE, PAGE_WORLD_WAR)]
    [InlineData(2, 38, PAGE_CITY_CONSTRUCT, PAGE_TROOP_SETTING_UI, PAGE_CAMP_LEVEL_UP, PAGE_CYCLE_BATTLE)]
    public void Whoever_leaves_every_page_is_led_to_it_again(uint track, int last, params string[] some)
    {
        var player = game.BeginAt(4, track);
        var left = new Dictionary<string, int>();
        (string Page, int Row, double At)? away = null;
        player.Before = what =>
        {
            var page = Foremost;
            var place = page?.PageName ?? what;
            if (!left.TryAdd(place, 0))
                return;
            left[place] = Press(page);
            if (page != null && PlayerData.Instance.TutorialId < TutorialSystem.Instance.CurrentId)
                away = (page.PageName, TutorialSystem.Instance.CurrentId, Time.RealNow);
        };
        player.Until(() =>
        {
            if (away is { } from)
            {
                Assert.True(TutorialSystem.Instance.CurrentId == from.Row, $"Row {from.Row} was over without {from.Page}");
                Assert.True(Time.RealNow - from.At < GuideStep.Patience, $"Nobody leads to {from.Page} in row {from.Row}");
                if (MenuManager.Existing?.isPageShowed(from.Page) == true)
                    away = null;
            }

            return TutorialSystem.Instance.LastId >= last;
        });
        Assert.Empty(some.Except(left.Keys));
        Assert.All(some[..^1], page => Assert.Equal(1, left[page]));

        // What lies over the last one goes first.
        Assert.Equal(2, left[some[^1]]);
    }

    [Fact]
    public void The_way_out_that_a_page_shows_does_the_same()
    {
        var player = game.BeginAt(6);
        player.Until(static () => MenuManager.Instance.getPageState(PAGE_CITY_CITY_HALL_QUEST) == MenuPanel.Status.SHOW
            && MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().Any(static lesson => lesson.Hand.ActiveInTree));
        PlayedGame.Tap(((PopupPage)Foremost!).WayOut!);
        game.AwaitGone(PAGE_CITY_CITY_HALL_QUEST);
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_CITY_CITY_HALL_QUEST));
        player.UntilDone(6);
    }

    [Fact]
    public void In_the_first_battle_the_way_that_he_has_drawn_goes_before_the_map()
    {
        var player = game.BeginAt(8);
        player.Until(static () => HasOrders);
        var routes = Routes!;
        PressUntil(static () => !HasOrders);
        Assert.True(routes.IsShowed);

        // So does the choice of a legion, once the guide's line has made room.
        PressUntil(static () => MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().All(static lesson => !lesson.DialogObject.Node.ActiveInTree));
        PlayedGame.Tap(routes.Board.Icons.First(static icon => icon.IsOwn).Node);
        PlayedGame.Step(Answered);
        PlayedGame.Escape();
        PlayedGame.Step(Answered);
        Assert.True(routes.IsShowed);
        PressUntil(() => !routes.IsShowed);
        player.Until(static () => HasOrders);
        player.UntilDone(8);
    }

    private static BattleUIRoute? Routes => BattleUIManager.Instance?.GetPage<BattleUIRoute>(BattleUIType.BATTLE_UI_ROUTE);

    private static bool HasOrders => Routes is { IsShowed: true } routes && routes.Board.Icons.Any(static icon => icon.HasOrders);

    private void PressUntil(Func<bool> isSo)
    {
        for (var press = 0; !isSo(); press++)
        {
            Assert.InRange(press, 0, 1);
            PlayedGame.Escape();
            PlayedGame.Step(Answered);
            Assert.False(MenuManager.Instance.isPageShowed(PAGE_QUIT));
        }
    }

    /// <summary>Without a page he may be asked whether he wants to leave the game. He doesn't.</summary>
    /// <returns>How often he had to press the key until the page was gone; 0 if another has come over it instead.</returns>
    private int Press(MenuPanel? page)
    {
        var isLeft = page == null;
        var isGone = false;
        var press = 0;
        for (; press == 0 || !isLeft; press++)
        {
            Assert.True(press < MostPresses, $"{page?.PageName} stays open");
            PlayedGame.Escape();
            for (var frame = 0; frame < Answered; frame++)
            {
                PlayedGame.Step();
                isGone |= page is { PageStatus: not MenuPanel.Status.SHOW };
                isLeft |= isGone || Foremost != page;
            }

            if (MenuManager.Existing?.isPageShowed(PAGE_QUIT) != true)
                continue;
            Assert.Null(page);
            PlayedGame.Escape();
            game.AwaitGone(PAGE_QUIT);
        }

        return isGone ? press : 0;
    }
}
