/*
 * Checks how the log system records, shortens and uploads logs, and how the choices of player and
 * servers change it. Each test has its own folders through GameFolder, and calling InitLog again
 * within a test stands for a new start of the game. Upload sends to a local web host and steps
 * frames until the callback has answered.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Core.Tests;

public sealed class LogTests : IDisposable
{
    private readonly GameFolder folder = new();

    public void Dispose()
    {
        // Logging to a file stops before the temporary folders are deleted.
        LogSystem.LogFileEnabled = false;
        folder.Dispose();
    }

    [Fact]
    public void An_error_is_remembered_until_both_logs_are_sent()
    {
        var bodies = new List<string>();
        // The handler reads this variable at each request, so changing it later changes the host's
        // answer.
        var status = 500;
        using var host = new WebHost((request, response) =>
        {
            bodies.Add(new StreamReader(request.InputStream).ReadToEnd());
            Assert.Equal(28, request.Headers["Token"]!.Length);
            response.StatusCode = status;
        });

        LogSystem.InitLog();
        // With no error remembered, an automatic upload answers with two empty texts and sends
        // nothing. The count of two bodies at the end confirms this.
        Assert.Equal(("", ""), Upload(host.Address));
        Log.Error("the wall fell");
        LogSystem.InitLog();
        Assert.True(LogSystem.HasLogError);
        // A refused upload reports the HTTP status as its error and keeps the error remembered, so
        // the next upload sends again.
        Assert.Equal(("500", ""), Upload(host.Address));
        status = 200;
        var (error, id) = Upload(host.Address);
        Assert.Equal("", error);
        Assert.Contains($"{id}.txt", bodies[^1]);
        Assert.Contains("the wall fell", bodies[^1]);
        Assert.False(File.Exists(LogSystem.GetErrorFlagPath));
        Assert.Equal(2, bodies.Count);
    }

    [Fact]
    public void A_fault_that_comes_in_each_frame_is_counted()
    {
        LogSystem.InitLog();
        Log.Info("the first day");
        // These messages differ only in their number and count as the same fault. The 20,000
        // errors leave 20 to 60 lines, and the last one carries both the latest number and the
        // total.
        for (var frame = 0; frame < 20_000; frame++)
            Log.Error($"no bridge at {frame}", "at Bridge.Cross()");
        Log.Error("no ferry");
        var lines = LogSystem.GetLogContent().Split('\n');
        Assert.InRange(lines.Count(static line => line.Contains("no bridge")), 20, 60);
        Assert.Contains("Error no bridge at 19999 (came 20000 times)", lines);
        Assert.Contains("Error no ferry", lines);
    }

    [Fact]
    public void A_full_log_keeps_its_beginning_and_its_end()
    {
        LogSystem.InitLog();
        Log.Info("the first day");
        for (var day = 0; day < 20_000; day++)
            Log.Info($"{day} {new string('.', 1000)}");
        Log.Info("the last day");
        // About 20 MB are written, but the file must stay between 4 and 9 MiB, so the middle is
        // dropped.
        Assert.InRange(new FileInfo(LogSystem.GetLogPath).Length, 4 << 20, 9 << 20);
        var lines = LogSystem.GetLogContent().Split('\n');
        Assert.Contains("Log the first day", lines);
        Assert.Contains("Log the last day", lines);
        // However much is dropped, a single line tells of it.
        Assert.Single(lines, static line => line.Contains("left out"));
    }

    [Fact]
    public void A_player_who_wants_no_log_gets_none()
    {
        LogSystem.InitLog();
        LogSystem.EssentialSelected = false;
        LogSystem.InitLog();
        Log.Info("private");
        Assert.DoesNotContain("private", LogSystem.GetLogContent());
        // Logging starts again at once, without another InitLog.
        LogSystem.EssentialSelected = true;
        Log.Info("public");
        Assert.Contains("public", LogSystem.GetLogContent());
    }

    [Fact]
    public void The_servers_can_turn_detailed_logs_on_and_off()
    {
        LogSystem.AskForDetails(true);
        // The servers' request turns details on but leaves the player's own choice as it was.
        Assert.Equal((true, false), (LogSystem.IsDetailed, LogSystem.DetailSelected));
        LogSystem.AskForDetails(false);
        Assert.False(LogSystem.IsDetailed);
    }

    private static (string Error, string Id) Upload(string address)
    {
        (string, string)? answer = null;
        LogSystem.UploadLog(address, (error, id) => answer = (error, id), isAutomatic: true);
        GameFolder.StepUntil(() => answer != null);
        return answer!.Value;
    }
}
