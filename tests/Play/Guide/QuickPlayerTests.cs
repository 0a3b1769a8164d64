/*
 * Checks that a player who taps a troop before the guide points at it still selects it. The test
 * taps at intervals until the choice page is shown, then taps the troop itself.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Pages.Teams;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>Whoever sees for himself what is to be done next is often quicker than the guide's finger.</summary>
public sealed class QuickPlayerTests : IDisposable
{
    private const int FramesBetweenTaps = 24;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_tap_on_a_page_counts_though_the_finger_does_not_point_there_yet()
    {
        var player = game.BeginAt(27);
        var frames = 0;
        game.Until(() =>
        {
            if (frames++ % FramesBetweenTaps == 0)
                player.Act();
            return MenuManager.Instance.getPageState(PAGE_PLAYER_RESOURCE_CHOOSE) == MenuPanel.Status.SHOW;
        });
        var page = PlayedGame.Find<PlayerResourceChooseUI>(PAGE_PLAYER_RESOURCE_CHOOSE);
        var troop = page.TeamWrapContent.Items[0].trans;
        // Makes sure that something else lies over the troop at this moment, otherwise the tap
        // would not test the early case.
        Assert.NotSame(troop, HitTest.At(troop.Position.AsVector2()));
        PlayedGame.Tap(troop);
        PlayedGame.Step(60);
        Assert.False(page.ChooseButton.LooksDisabled);
    }
}
