using Hufu.Game.Tutorial;

namespace Hufu.Play.Tests.Guide;

/// <summary>The guide shows the game and then lets go. What it costs a newcomer stands in .build/guide-times.txt.</summary>
public sealed class GuideTimeTests : IDisposable
{
    private const double MostMinutes = 6.5;
    private const int MostTaps = 125;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_reads_every_word_is_soon_on_his_own()
    {
        game.Start("reader");
        game.Enter();
        var clock = new GuideClock();
        new FollowTheFinger(game) { Before = clock.Read }.ToTheEnd();
        File.WriteAllText(Path.Combine(ProjectFolder.Path, ".build", "guide-times.txt"), clock.ToString());
        Assert.InRange(clock.TotalMinutes, 0, MostMinutes);
        Assert.InRange(clock.Taps, 0, MostTaps);
    }
}
