using Hufu.Game.Tutorial;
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
        var veiled = new SortedSet<string>();
        new FollowTheFinger(game) { Before = Read, IsHasty = isHasty }.ToTheEnd();
        File.WriteAllText(Path.Combine(ProjectFolder.Path, ".build", isHasty ? "guide-times.txt" : "guide-times-patient.txt"), clock.ToString());
        Assert.Equal($"{PAGE_CITY_CITY_HALL_QUEST} {PAGE_TAVERN_FEAST_UI}", string.Join(' ', veiled));
        Assert.InRange(clock.TotalMinutes, 0, MostMinutes);
        Assert.InRange(clock.Taps, 0, MostTaps);

        // No talk goes on before he has read it.
        void Read(string what)
        {
            var talk = Talk;
            if (VeiledPage is { } page and not TutorialControllerBase)
                veiled.Add(page.PageName);
            clock.Read(what);
            PlayedGame.Keep($"guide/{(isHasty ? "hasty" : "patient")}-{++read:000}");
            Assert.Equal(talk, Talk);
        }
    }

    /// <summary>Where the guide dims other cards beside the one that it means.</summary>
    private static MenuPanel? VeiledPage =>
        MenuManager.Existing?.ShowPanels.OfType<TutorialControllerBase>().FirstOrDefault(static lesson => lesson.BlackPage.Node.ActiveInTree)?.BlackPage.Card
            ?.Node.GetInParents<MenuPanel>();

    private static string Talk =>
        MenuManager.Existing?.getPageState(PAGE_DIALOG) == MenuPanel.Status.SHOW ? PlayedGame.Find<DialogUI>(PAGE_DIALOG).DialogContent.Text : "";
}
