/*
 * Connects the real network code to a local TCP server and loads a world level frame by frame.
 * Serve reads every request and either returns an error or stays silent, and the level must be
 * reached both ways. Scenes, network, level loader and audio are shared, so the constructor
 * replaces the scene source and Dispose puts it back and clears the rest.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Protocol;

namespace Hufu.Core.Tests;

/// <summary>Loads the world against a server that refuses everything, and against one that never answers.</summary>
public sealed class WorldLoadTests : IDisposable
{
    /// <summary>
    /// The length field at the start of a message counts these bytes too, so the body is the length
    /// minus 20.
    /// </summary>
    private const int HeaderSize = 20;

    private readonly Func<string, Scene, bool> before = Scenes.Source;
    private readonly GameFolder folder = new();
    private readonly TcpListener server = new(IPAddress.Loopback, 0);

    public WorldLoadTests()
    {
        // Reports success for every scene, so no scene files are needed.
        Scenes.Source = static (_, _) => true;
        Preferences.Set(SettingManager.QUALITY_TEST, 1);
        server.Start();
        PlayerData.Initialize(force: true);
    }

    public void Dispose()
    {
        NetManager.Instance.disconnectAll();
        NetManager.Instance.clearRestoreHandlers();
        LevelLoader.Instance.Node.DestroyNow();
        // Looks for an existing manager, so that cleaning up doesn't depend on audio having been
        // used.
        AudioManager.Existing?.Node.DestroyNow();
        server.Dispose();
        Scenes.Source = before;
        folder.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_player_gets_in_whatever_the_server_owes(bool answers)
    {
        _ = Serve(answers);
        NetManager.Instance.setConnection(Const.Server.OnlineServer, "127.0.0.1", ((IPEndPoint)server.LocalEndpoint).Port);
        var isConnected = false;
        NetManager.Instance.connect(Const.Server.OnlineServer, result => isConnected = result);
        GameFolder.StepUntil(() => isConnected);

        LevelLoader.SetInitialLevelName("Login");
        var start = Time.RealNow;
        LevelLoader.LoadWorldLevel("World2");
        while (LevelLoader.IsLoadingLevel && Time.RealNow - start < 60)
        {
            Frame.Step(0.05);
            // The pause lets the server and background work catch up with the frames. With a
            // silent server and no such work there is nothing to wait for, so frames follow at
            // once.
            if (answers || Background.Running > 0)
                Thread.Sleep(1);
        }

        Assert.Equal("World2", LevelLoader.Instance.LevelName);
        // Demands both directions: with answers the load takes less than 25 seconds, and with
        // silence at least 25, so the silent case really runs into the waiting time.
        Assert.Equal(answers, Time.RealNow - start < 25);
    }

    /// <summary>Answers each request with an error, or keeps silent.</summary>
    private async Task Serve(bool answers)
    {
        using var client = await server.AcceptTcpClientAsync();
        var stream = client.GetStream();
        var header = new byte[HeaderSize];
        try
        {
            while (true)
            {
                await stream.ReadExactlyAsync(header);
                // Skips the body. A message of 20 bytes has none, and the read returns at once.
                await stream.ReadExactlyAsync(new byte[BinaryPrimitives.ReadInt32LittleEndian(header) - HeaderSize]);
                if (!answers)
                    continue;
                // Reuses the request's header for the answer. Only the length and the error code
                // at byte 12 change, and the other fields go back as they came.
                BinaryPrimitives.WriteInt32LittleEndian(header, HeaderSize);
                BinaryPrimitives.WriteInt32LittleEndian(header.AsSpan(12), (int)ErrorCode.InvalidOperation);
                await stream.WriteAsync(header);
            }
        }
        catch (IOException)
        {
            // The client has left.
        }
    }
}
