using System.Diagnostics;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Samples;
using Hufu.LocalServer.Web;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer;

/// <summary>
/// Stand-ins of all the game's servers on this machine: content host, login server and game server around one small
/// world. It forgets everything when it stops.
/// </summary>
public sealed class LocalWorld : IDisposable
{
    private readonly Realm realm;
    private readonly Servers servers;
    private readonly ContentHost host;
    private readonly Updates updates;
    private readonly Port web;
    private readonly Port login;
    private readonly Port game;
    private readonly ITimer timer;

    private LocalWorld(LocalWorldOptions options)
    {
        Log = new ServerLog(options.Log);
        realm = new Realm(options, Interference, Log);
        Strangers.Settle(realm);
        servers = new Servers(options.Language);
        updates = new Updates(options, Interference);
        host = new ContentHost(options, Interference, servers, updates);
        // This one first: no other port can be taken already.
        web = new Port(options.WebPort, new WebServer(host.Answer, Log).Serve, Log);
        login = new Port(0, peer => new LoginConnection(realm, servers, peer).Run(), Log);
        game = new Port(0, peer => new GameConnection(realm, peer).Run(), Log);
        host.Address = $"http://{web.Address}";
        host.LoginAddress = login.Address;
        servers.GamePort = game.Number;
        timer = options.Time.CreateTimer(_ => Advance(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
    }

    /// <summary>All that a client needs to know: the address of its remote configuration.</summary>
    public string ConfigurationAddress => host.Address + "/config.json";

    /// <summary>Base address of the content updates.</summary>
    public string ContentAddress => host.Address + "/content";

    public string LoginAddress => login.Address;

    public string GameAddress => game.Address;

    public ServerLog Log { get; }

    public Interference Interference { get; } = new();

    /// <summary>The servers that players choose from; what is changed here shows in the next list.</summary>
    public IReadOnlyList<GameServer> Servers => servers.All;

    public IReadOnlyList<UploadedLog> UploadedLogs => host.Logs;

    /// <summary>True when every request has been answered and no answer is still on its way out.</summary>
    public bool IsIdle => web.IsIdle && login.IsIdle && game.IsIdle;

    public static LocalWorld Start(LocalWorldOptions options) => new(options);

    /// <summary>Waits until nothing is in flight, for those who step client and servers in turn.</summary>
    public void WaitIdle()
    {
        var start = Stopwatch.GetTimestamp();
        for (var wait = new SpinWait(); !IsIdle; wait.SpinOnce(sleep1Threshold: -1))
        {
            if (Stopwatch.GetElapsedTime(start) > TimeSpan.FromSeconds(30))
                throw new TimeoutException("The local servers don't come to rest.");
        }
    }

    /// <summary>Breaks all connections to the login and game servers, as a failing network would.</summary>
    public void DropClients()
    {
        login.DropClients();
        game.DropClients();
    }

    /// <summary>Sends bytes to everybody in the game as they are: no client may trust what a server sends.</summary>
    public void Babble(ReadOnlyMemory<byte> bytes) => game.Send(bytes);

    /// <summary>Sends the player of an account away, as when he signs in elsewhere.</summary>
    public void Kick(string account)
    {
        lock (realm.Gate)
        {
            foreach (var role in realm.Accounts.Open(account).Roles.Values)
                role.Connection?.Kick();
        }
    }

    public void Dispose()
    {
        timer.Dispose();
        web.Dispose();
        login.Dispose();
        game.Dispose();
        updates.Dispose();
    }

    private void Advance()
    {
        lock (realm.Gate)
            realm.Advance();
    }
}
