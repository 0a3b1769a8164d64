using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>Checks that the back key does nothing while the tutorial is in front of the other pages.</summary>
public sealed class BackKeyTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Plays the tutorial from lesson <paramref name="first"/> to lesson <paramref name="last"/>. Presses the back key before each action of the
    /// player, if the tutorial is in front of the other pages. The key must not close any page, and must not open the page that asks whether to quit
    /// the game.
    /// </summary>
    [Theory]
    [InlineData(2, 3)]
    [InlineData(7, 8)]
    [InlineData(22, 23)]
    public void The_back_key_closes_no_page_during_a_lesson(int first, int last)
    {
        var player = game.BeginAt((uint)first);
        var presses = 0;
        player.Before = _ =>
        {
            if (MenuManager.Existing?.ShowPanels.Where(static page => page.PageStatus == MenuPanel.Status.SHOW).ToList() is not { Count: > 0 } pages
                || pages.MaxBy(static page => page.Depth) is not TutorialControllerBase)
            {
                return;
            }

            presses++;
            PlayedGame.Escape();
            Assert.All(pages, static page => Assert.Equal(MenuPanel.Status.SHOW, page.PageStatus));
            Assert.False(MenuManager.Instance.IsTaken(PAGE_QUIT));
        };
        player.UntilDone(last);
        Assert.True(presses > 0);
    }
}
