using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Net;

namespace Hufu.Net.Tests;

/// <summary>Base of tests that run the real network client frame by frame against servers in the same process.</summary>
public abstract class NetTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("hufu-net").FullName;

    protected NetTest()
    {
        Machine.DataFolder = folder;
        NetManager.Instance.disconnectAll();
    }

    protected static NetManager Client => NetManager.Instance;

    public virtual void Dispose()
    {
        Client.disconnectAll();
        Directory.Delete(folder, recursive: true);
    }

    protected static void Connect(int slot, LoopbackServer server)
    {
        bool? isOpen = null;
        Client.setConnection(slot, "127.0.0.1", server.Port);
        Client.connect(slot, result => isOpen = result);
        Until(() => isOpen != null);
        Assert.True(isOpen);
    }

    /// <summary>Runs frames until a condition is met.</summary>
    protected static void Until(Func<bool> happened)
    {
        var start = Stopwatch.GetTimestamp();
        while (!happened())
        {
            Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds < 60, "It did not happen within a minute.");
            Frame.Step(0.001);
            Thread.Yield();
        }
    }
}
