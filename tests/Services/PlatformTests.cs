/*
 * Checks the services that touch the machine: saved preferences, its identity, the browser and the
 * film player. Each test works in its own DataFolder, which redirects the static
 * Machine.DataFolder and puts the former value back on disposal. Calling Restart makes the
 * preferences be read from disk again, so the checks after it see what was really saved.
 */
using Hufu.Engine;

namespace Hufu.Tests.Services;

public sealed class PlatformTests : IDisposable
{
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Preferences_are_the_same_after_a_restart()
    {
        Preferences.Set("volume", 7);
        Preferences.Set("volume", 8);
        // The file holds one entry per line, so the line break, quotes and tab in this text must
        // be escaped to survive.
        Preferences.Set("name", "刘备\n\"x\"\t");
        Preferences.Set("gone", 1);
        Preferences.Delete("gone");
        folder.Restart();

        Assert.Equal((8, "刘备\n\"x\"\t"), (Preferences.GetInt("volume"), Preferences.GetText("name")));
        Assert.False(Preferences.Has("gone"));
        // A deleted key and a key whose value has another type both give the caller's default.
        Assert.Equal((5, "none"), (Preferences.GetInt("gone", 5), Preferences.GetText("volume", "none")));
    }

    /// <summary>
    /// The rows are an entry cut off in the middle, zero bytes, and complete lines that are JSON
    /// but no valid entry.
    /// </summary>
    [Theory]
    [InlineData("[\"new\",\"half a li")]
    [InlineData("\0\0\0\0")]
    [InlineData("{}\n5\n[\"x\"]\n[\"y\",1.5]\n")]
    public void Damaged_lines_at_the_end_of_the_file_of_preferences_lose_no_others(string damage)
    {
        Preferences.Set("kept", 1);
        File.AppendAllText(folder.File("preferences.jsonl"), damage);
        folder.Restart();
        // Two of the damages end without a line break, so an entry simply appended behind them
        // would be lost with the broken line.
        Preferences.Set("later", 2);
        folder.Restart();

        Assert.Equal((1, 2), (Preferences.GetInt("kept"), Preferences.GetInt("later")));
    }

    [Fact]
    public void Many_changes_keep_the_file_short()
    {
        Preferences.Set("name", "Zhao Yun");
        Preferences.Set("volume", 7);
        for (var i = 0; i < 5000; i++)
            Preferences.Set("counter", i);

        // Even two bytes for each of the 5000 changes would reach the limit, so old entries must
        // be dropped along the way. The two values set before the loop must survive that.
        Assert.True(new FileInfo(folder.File("preferences.jsonl")).Length < 10_000);
        folder.Restart();
        Assert.Equal((4999, 7, "Zhao Yun"), (Preferences.GetInt("counter"), Preferences.GetInt("volume"), Preferences.GetText("name")));
    }

    [Fact]
    public void The_machine_keeps_its_identity_in_its_folder()
    {
        var id = Machine.Id;
        folder.Restart();
        Assert.Equal((32, id), (id.Length, Machine.Id));
        // Without its file the identity can't be read back, so a different one must be made.
        File.Delete(folder.File("device-id"));
        folder.Restart();
        Assert.NotEqual(id, Machine.Id);
        Assert.True(Machine.TotalMemory > Machine.UsedMemory && Machine.UsedMemory > 0);
    }

    [Fact]
    public void Only_web_addresses_reach_the_browser()
    {
        var opened = new List<Uri>();
        // The browser is a static setting, so it is put back before the assertion, whose failure
        // could otherwise leave the recorder in place for other tests.
        var browser = Machine.Browser;
        Machine.Browser = address =>
        {
            opened.Add(address);
            return true;
        };
        foreach (var address in new[] { "https://a.example/x?y=1", "file:///etc/passwd", "/bin/sh", "javascript:alert(1)", "http://b.example", "" })
            Machine.OpenBrowser(address);
        Machine.Browser = browser;

        Assert.Equal(["a.example", "b.example"], opened.Select(address => address.Host));
    }

    [Fact]
    public void A_film_shows_its_still_picture_for_its_length_and_then_stops()
    {
        // The film itself doesn't exist; the picture with the same name beside it must be enough
        // to prepare and play.
        File.Copy(Path.Combine(AppContext.BaseDirectory, "Files", "still.png"), folder.File("video01.png"));
        var root = new Node("root");
        var film = root.Add<VideoPlayer>();
        film.Address = folder.File("video01.mp4");
        film.Prepare();
        // Preparation needs both real time and frames, so each round sleeps and then steps; the
        // bound keeps a failure from hanging the run.
        for (var i = 0; i < 1000 && !film.IsPrepared; i++)
        {
            Thread.Sleep(5);
            Frame.Step(0.01);
        }

        Assert.NotNull(film.Picture);
        film.Play();
        // The 30 steps add up to 6, which must exceed the film's length; it then rests on its last
        // frame, counted from 0.
        for (var i = 0; i < 30; i++)
            Frame.Step(0.2);
        Assert.Equal((false, film.FrameCount - 1), (film.IsPlaying, film.Frame));
        root.DestroyNow();
    }
}
