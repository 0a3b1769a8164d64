using Hufu.Game.Ui;
using Hufu.Pages.Common;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// The guide shows the game and then lets go. What it costs a newcomer stands in .build/guide-times.txt, and in guide-times-patient.txt if he
/// waits for all that passes by itself. Drawn, it is the whole guide in pictures.
/// </summary>
public sealed class GuideTimeTests : IDisposable
{
    private const double MostMinutes = 6.5;
    private const int MostTaps = 72;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    /// <param name="isHasty">He taps on when he has read; otherwise he waits for all that passes by itself.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_reads_every_word_is_soon_on_his_own(bool isHasty)
    {
        game.Start("reader");
        game.Enter();
        var clock = new GuideClock();
        var read = 0;
        new FollowTheFinger(game) { Before = Read, IsHasty = isHasty }.ToTheEnd();
        File.WriteAllText(Path.Combine(ProjectFolder.Path, ".build", isHasty ? "guide-times.txt" : "guide-times-patient.txt"), clock.ToString());
        Assert.InRange(clock.TotalMinutes, 0, MostMinutes);
        Assert.InRange(clock.Taps, 0, MostTaps);

        // No talk goes on before he has read it.
        void Read(string what)
        {
            var talk = Talk;
            clock.Read(what);
            PlayedGame.Keep($"guide/{(isHasty ? "hasty" : "patient")}-{++read:000}");
            Assert.Equal(talk, Talk);
        }
    }

    private static string Talk =>
        MenuManager.Existing?.getPageState(PAGE_DIALOG) == MenuPanel.Status.SHOW ? PlayedGame.Find<DialogUI>(PAGE_DIALOG).DialogContent.Text : "";
}
