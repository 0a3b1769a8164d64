/*
 * Checks the files that the network log and the traffic counter leave in the data folder, which
 * NetTest creates anew for each test. Restarts are played within one process, by initialising the
 * logger again or by making a new collector.
 */
using Hufu.Engine;
using Hufu.Game.Net;

namespace Hufu.Net.Tests;

public sealed class LogTests : NetTest
{
    private static string FolderFile(string name) => Path.Combine(Machine.DataFolder, name);

    [Fact]
    public void The_network_log_contains_what_its_level_allows_and_keeps_the_last_run()
    {
        NetLogger.Initialize();
        NetLogger.LogWarning("unseen");
        NetLogger.LogRoleId(7);
        // Neither the suppressed warning nor the role ID, which is logged even at this level, may
        // create the error marker.
        Assert.False(File.Exists(FolderFile("has_net_log_error")));
        NetLogger.Level = 2;
        NetLogger.Log($"unseen {1}");
        NetLogger.LogWarning("seen");
        NetLogger.Level = 3;
        NetLogger.Log($"traced {1.5}");
        NetLogger.Level = 0;
        // The second start moves the finished log to last_net_log.txt, which is read below.
        NetLogger.Initialize();

        var lines = File.ReadAllLines(FolderFile("last_net_log.txt"));
        // Cuts each line after its first space only, so the prefix goes and "Role ID=7" keeps its
        // own space.
        Assert.Equal(["Role ID=7", "seen", "traced 1.5"], lines.Select(line => line[(line.IndexOf(' ') + 1)..]));
        Assert.Matches(@"^\[NetConnection\]\d{13} ", lines[0]);
        Assert.True(File.Exists(FolderFile("has_net_log_error")));
    }

    [Fact]
    public void Traffic_totals_go_on_after_a_restart()
    {
        var message = NetMessage.Create(MessageId.ReqDoQuest);
        var first = new NetCollector();
        first.OnSend(message, 20);
        first.OnSend(message, 240);
        first.OnRecv(message, 1340);
        first.Save();
        Assert.Equal("""{"send":[{"type":42,"bytes":260}],"recv":[{"type":42,"bytes":1340}]}""", File.ReadAllText(FolderFile("net.json")));

        var second = new NetCollector();
        // The new collector starts from the saved 260 bytes, so 20 more give 280.
        second.OnSend(message, 20);
        second.Save();
        Assert.Contains("280", File.ReadAllText(FolderFile("net.json")));

        File.WriteAllText(FolderFile("net.json"), "{damaged");
        // An unreadable file must not throw. Counting starts again from nothing, and saving
        // replaces the damaged text.
        new NetCollector().Save();
        Assert.Equal("""{"send":[],"recv":[]}""", File.ReadAllText(FolderFile("net.json")));
    }
}
