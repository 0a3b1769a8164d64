using Hufu.LocalServer;
using Hufu.Tests.Shared;
using Loginproto;
using Onlineproto;

namespace Hufu.Server.Tests;

/// <summary>Servers of its own for one test, and the way into the game.</summary>
internal sealed class TestWorld : IDisposable
{
    public const uint Server = 7;

    public TestWorld(LocalWorldOptions? options = null) =>
        World = LocalWorld.Start((options ?? new LocalWorldOptions { Tables = "" }) with { Tables = Tables });

    public static string Tables { get; } = Path.Combine(ProjectFolder.Path, "content", "tables");

    public LocalWorld World { get; }

    public static RawClient LogIn(LocalWorld world, string account, out string session)
    {
        var login = new RawClient(world.LoginAddress);
        var reply = login.Ask<sc_session_login>(MessageId.ReqThirdPartyLogin, new cs_session_login { SourceNumber = account, Session = account });
        session = "AUTO|" + reply.AutoLoginSession;
        return login;
    }

    /// <summary>Plays the whole road from the login to the first snapshot.</summary>
    public (RawClient Game, sc_enter_srv Snapshot) Enter(string account)
    {
        using var login = LogIn(World, account, out var session);
        var role = login.Ask<sc_session_login>(MessageId.ReqServerList).Users.LastOrDefault(role => role.OriginalServerId == Server)?.Userid
            ?? login.Ask<sc_create_role>(MessageId.ReqCreateUser, new cs_create_role { ServerId = Server }).Userid;
        var online = login.Ask<sc_get_online_info>(MessageId.ReqOnlineInfo, new cs_get_online_info { ServerId = Server, OriginalServerId = Server });
        var game = new RawClient($"{online.ServerIp}:{online.ServerPort}");
        var entry = new cs_enter_srv { Userid = role, Session = session, SourceNumber = account, ServerId = Server };
        return (game, game.Ask<sc_enter_srv>(MessageId.ReqEnterGame, entry));
    }

    public void Dispose()
    {
        World.Dispose();
        Assert.Empty(World.Log.Faults);
    }
}
