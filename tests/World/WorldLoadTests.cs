/*
 * Loads the world through the real loader against a small local server that answers every request
 * with an error. The test connects, starts the load and steps frames until it ends, while Serve
 * runs beside it and holds back its replies until opensAt. The three cases cover prompt replies,
 * late replies and none within the time of the test. The constructor starts from fresh player and
 * world data, and Dispose removes the loader and sound objects that the load leaves behind.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Settings;
using Hufu.Game.World;
using Hufu.Protocol;

namespace Hufu.World.Tests;

/// <summary>Checks that the world loads even if the servers refuse all requests, reply late or don't reply at all.</summary>
public sealed class WorldLoadTests : WorldTest
{
    /// <summary>
    /// The header starts with the length of the whole message, header included, and has the error
    /// code at offset 12.
    /// </summary>
    private const int HeaderSize = 20;

    /// <summary>
    /// Port 0 lets the system choose a free port, which the test reads back from LocalEndpoint.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);

    /// <summary>Game time at which the server begins to reply to requests.</summary>
    private double opensAt;

    public WorldLoadTests()
    {
        Preferences.Set(SettingManager.QUALITY_TEST, 1);
        server.Start();
        PlayerData.Initialize(force: true);
        WorldData.Initialize(force: true);
        LevelLoader.SetLoader(LevelLoader.LoaderType.World, new PhaseWorldLoader());
    }

    public override void Dispose()
    {
        NetManager.Instance.clearRestoreHandlers();
        LevelLoader.Instance.Node.DestroyNow();
        AudioManager.Existing?.Node.DestroyNow();
        server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// With a delay of 1000 no reply comes during the test. The world must then open after 30 to 45
    /// seconds, so the load has to stop waiting by itself.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10)]
    [InlineData(8, 8, 20)]
    [InlineData(1000, 30, 45)]
    public void The_world_opens_even_if_the_server_answers_late_or_not_at_all(double delay, double least, double most)
    {
        var start = Time.RealNow;
        // Must be set before Serve starts, because Serve compares the time with it.
        opensAt = start + delay;
        // The task isn't awaited, since it runs until the connection closes.
        _ = Serve();
        var isConnected = false;
        NetManager.Instance.setConnection(Const.Server.OnlineServer, "127.0.0.1", ((IPEndPoint)server.LocalEndpoint).Port);
        NetManager.Instance.connect(Const.Server.OnlineServer, result => isConnected = result);
        Until(() => isConnected);

        LevelLoader.SetInitialLevelName("Login");
        LevelLoader.LoadWorldLevel("World2");
        // The limit of 60 lies above the longest allowed time, so a load that hangs fails in the
        // asserts and doesn't block the run.
        while (LevelLoader.IsLoadingLevel && Time.RealNow - start < 60)
        {
            Frame.Step(0.02);
            Thread.Sleep(1);
        }

        Assert.Equal("World2", LevelLoader.Instance.LevelName);
        Assert.InRange(Time.RealNow - start, least, most);
        Assert.NotNull(WorldManager.Player);
        Assert.True(TerrainStreamManager.Instance.IsAllBlockLoaded);
        Assert.Same(WorldCameraController.Instance!.WorldCamera, Hufu.Engine.Camera.Main);
    }

    /// <summary>Answers each request with an error, but not before <see cref="opensAt"/>.</summary>
    private async Task Serve()
    {
        using var client = await server.AcceptTcpClientAsync();
        var stream = client.GetStream();
        var header = new byte[HeaderSize];
        try
        {
            while (true)
            {
                await stream.ReadExactlyAsync(header);
                // The body is read and dropped, so that the next read begins at a header. A
                // message of 50 bytes has 30 left after its header.
                await stream.ReadExactlyAsync(new byte[BinaryPrimitives.ReadInt32LittleEndian(header) - HeaderSize]);
                while (Time.RealNow < opensAt)
                    await Task.Delay(1);
                // The request's header becomes the reply: its length shrinks to the bare header,
                // the error code is set, and the other bytes go back unchanged.
                BinaryPrimitives.WriteInt32LittleEndian(header, HeaderSize);
                BinaryPrimitives.WriteInt32LittleEndian(header.AsSpan(12), (int)ErrorCode.InvalidOperation);
                await stream.WriteAsync(header);
            }
        }
        catch (Exception fault) when (fault is IOException or ObjectDisposedException or SocketException)
        {
            // Expected: the client has closed the connection.
        }
    }
}
