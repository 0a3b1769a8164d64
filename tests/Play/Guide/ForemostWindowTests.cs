/*
 * Runs the guide from a chosen lesson and checks that what it highlights or says fits the pages on
 * screen. BeginAt completes the earlier lessons and returns a player who taps along. His Until
 * tests its condition before each tap, so he stops there with the page still open for the checks.
 * Waits on the game itself leave the tapping to the test.
 */
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>Checks that the tutorial never points at something behind a window, and that the topmost window can be used.</summary>
public sealed class ForemostWindowTests : IDisposable
{
    /// <summary>
    /// Lesson ids; BeginAt(23) marks the lessons up to 22 as done.
    /// </summary>
    private const int Troop = 23;
    private const int Adventure = 26;
    private const int Banquet = 31;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Takes the last guide page whatever its status, so it may still be opening.
    /// </summary>
    private static TutorialControllerBase? Lesson => MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().LastOrDefault();

    [Fact]
    public void The_finger_points_at_the_way_out_of_a_window_that_covers_the_lesson()
    {
        var player = game.BeginAt(Troop);
        player.Until(static () => Lesson is { CircleHint.Target: not null });
        // Kept to tell the moved highlight from the old one, and to recognise its return.
        var pointed = Lesson!.CircleHint.Target;
        MenuManager.Instance.showPage(PAGE_ASSISTANT);
        var window = game.Await<PopupPage>(PAGE_ASSISTANT);
        // Waits on the game because the player would close the covering window himself.
        game.Until(() => Lesson.CircleHint.Target is { } lit && lit != pointed);
        PlayedGame.Keep("window-over-lesson");
        Assert.Equal(window.WayOut, Lesson.CircleHint.Target!.Node);
        PlayedGame.Tap(Lesson.FingerObject.Position.X, Lesson.FingerObject.Position.Y);
        game.AwaitGone(PAGE_ASSISTANT);
        game.Until(() => Lesson.CircleHint.Target == pointed);
        player.UntilDone(Troop);
    }

    /// <summary>
    /// The innkeeper tells the player about a resource point, whose page opens next. The innkeeper's text must name the city nearest to this point.
    /// </summary>
    [Fact]
    public void The_innkeeper_names_the_city_near_the_resource_point_that_he_tells_of()
    {
        var player = game.BeginAt(Adventure);
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_PLAYER_RESOURCE));
        game.Settle();
        PlayedGame.Keep("find");
        var find = Assert.Single(PlayerData.Instance.AdvDataNew.getEvents());
        var point = PlayerData.Instance.Resources[find.ResourceId];
        Assert.Contains(Util.CityName(Util.sGetNearestCityAroundPath(point.Place!.Path)), find.Description);
        // Goes on until lesson 27 is done, one past the start.
        player.UntilDone(Adventure + 1);
    }

    [Fact]
    public void The_tutorial_stops_calling_the_player_to_the_banquet_once_he_is_there()
    {
        var player = game.BeginAt(Banquet, track: 2);
        var call = Util._T("LOC_UI_TUTORIAL_BANQUET_GUIDE_1");
        player.Until(() => PlayedGame.Sees(call));
        game.Settle();
        PlayedGame.Keep("banquet-call");
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_BANQUET));
        // Checked without settling first, so the call must vanish by the time the page counts as
        // showed.
        Assert.False(PlayedGame.Sees(call));
        player.Until(static () => PlayedGame.Sees(Util._T("LOC_UI_TUTORIAL_BANQUET_GUIDE_2")));
        game.Settle();
        PlayedGame.Keep("banquet-toast-call");
    }
}
