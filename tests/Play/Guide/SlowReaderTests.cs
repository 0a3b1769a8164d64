using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>Checks that the tutorial continues normally when the player takes a long time to read a talk.</summary>
public sealed class SlowReaderTests : IDisposable
{
    private const int Farming = 5;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Even if the player reads slowly, the report about the heroes' first work must open exactly once, and must be closed before the tutorial goes
    /// on to its next section.
    /// </summary>
    [Fact]
    public void The_report_about_the_first_work_opens_only_once_for_a_slow_reader()
    {
        var player = game.BeginAt(Farming);
        var reports = 0;
        var wasUp = false;
        player.Before = _ =>
        {
            if (!MenuManager.Instance.isPageShowed(PAGE_DIALOG))
                return;
            for (var end = Time.RealNow + GuideStep.Patience - 1; Time.RealNow < end;)
            {
                PlayedGame.Step(6);
                Look();
            }
        };
        player.Until(() =>
        {
            Look();
            return TutorialSystem.Instance.LastId > Farming;
        });
        Assert.Equal(1, reports);
        Assert.False(wasUp);

        void Look()
        {
            var isUp = MenuManager.Instance.isPageShowed(PAGE_QUEST_RESULT);
            Assert.False(isUp && TutorialSystem.Instance.CurrentId != Farming);
            reports += isUp && !wasUp ? 1 : 0;
            wasUp = isUp;
        }
    }
}
