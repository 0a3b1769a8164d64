using Hufu.Game.Tutorial;

namespace Hufu.Play.Tests.Guide;

/// <summary>The guide shows the game and then lets go. What it costs a newcomer stands in .build/guide-times.txt, and in guide-times-patient.txt if he lets it lead.</summary>
public sealed class GuideTimeTests : IDisposable
{
    private const int MostTaps = 70;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    /// <param name="isHasty">He taps on when he has read; otherwise he waits for all that passes by itself.</param>
    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 6)]
    public void Whoever_reads_every_word_is_soon_on_his_own(bool isHasty, double mostMinutes)
    {
        game.Start("reader");
        game.Enter();
        var clock = new GuideClock();
        new FollowTheFinger(game) { Before = clock.Read, IsHasty = isHasty }.ToTheEnd();
        File.WriteAllText(Path.Combine(ProjectFolder.Path, ".build", isHasty ? "guide-times.txt" : "guide-times-patient.txt"), clock.ToString());
        Assert.InRange(clock.TotalMinutes, 0, mostMinutes);
        Assert.InRange(clock.Taps, 0, MostTaps);
    }
}
