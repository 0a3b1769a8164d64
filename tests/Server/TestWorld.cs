/*
 * Starts a world on the project's own tables and a fixed clock, and hands out clients that have
 * entered it through WayIn. Disposing it also checks that the server logged no faults, so each
 * test that uses it fails on a hidden error.
 */
using Hufu.LocalServer;
using Hufu.Tests.Shared;
using Onlineproto;

namespace Hufu.Server.Tests;

/// <summary>Starts servers for a single test, and enters the game on them.</summary>
internal sealed class TestWorld : IDisposable
{
    public const uint Server = WayIn.Server;

    public TestWorld(LocalWorldOptions? options = null)
    {
        // Tables is set last and replaces the folder given in the options.
        World = LocalWorld.Start(OnFixedDate(options ?? new LocalWorldOptions { Tables = "" }) with { Tables = Tables });
        World.Interference.KeepsPeace = true;
    }

    public static string Tables { get; } = Path.Combine(ProjectFolder.Path, "content", "tables");

    public LocalWorld World { get; }

    public static RawClient LogIn(LocalWorld world, string account, out string session) => WayIn.LogIn(world.LoginAddress, account, out session);

    public (RawClient Game, sc_enter_srv Snapshot) Enter(string account) => WayIn.Enter(World.LoginAddress, account);

    public void Dispose()
    {
        World.Dispose();
        // Read after the world has closed, so faults during the closing count too.
        Assert.Empty(World.Log.Faults);
    }

    private static LocalWorldOptions OnFixedDate(LocalWorldOptions options) =>
        options.Time is MachineTime ? options with { Time = FixedDate.Clock } : options;
}
