using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.Storage;
using Hufu.LocalServer.Voice;
using Hufu.LocalServer.Web;
using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer;

/// <summary>
/// Local stand-ins for all of the game's servers: content host, login server, game server and battle server, which share one small world. The world
/// is saved in a file.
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
    private readonly Port battle;
    private readonly Port voice;
    private readonly ITimer timer;

    private LocalWorld(LocalWorldOptions options, RealmFile file)
    {
        Log = new ServerLog(options.Log);
        if (options.IsForDevelopers)
            Interference.OpenToDevelopers();
        realm = new Realm(options, file, Interference, Log);
        if (realm.Open())
            options.Trouble?.Invoke(new RealmTrouble(RealmTroubleKind.ClockWentBack));
        servers = new Servers(options.Language);
        updates = new Updates(options, Interference);
        host = new ContentHost(options, Interference, servers, updates, new VoiceHost(options, realm), realm.Clock);

        // Open the web server first, because another program may already use its port. If this fails, no other server has to be closed.
        web = new Port(options.WebPort, new WebServer(host.Answer, Log).Serve, Log);
        login = new Port(0, peer => new LoginConnection(realm, servers, peer).Run(), Log);
        game = new Port(0, peer => new GameConnection(realm, peer).Run(), Log);
        battle = new Port(0, peer => new BattleConnection(realm, peer).Run(), Log);
        voice = new Port(0, new VoiceRelay(options).Serve, Log);
        realm.BattlePort = (uint)battle.Number;
        host.Address = $"http://{web.Address}";
        host.LoginAddress = login.Address;
        host.VoiceRoomAddress = voice.Address;
        servers.GamePort = game.Number;
        timer = options.Time.CreateTimer(_ => Advance(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
    }

    /// <summary>Address of the remote configuration. A client needs nothing else to connect.</summary>
    public string ConfigurationAddress => host.Address + "/config.json";

    /// <summary>Base address of the content updates.</summary>
    public string ContentAddress => host.Address + "/content";

    public string LoginAddress => login.Address;

    /// <summary>
    /// Key that signs in to any account without its password. Only the program that runs the servers should use it. It changes at each start.
    /// </summary>
    public string HouseKey => realm.Accounts.HouseKey;

    public string GameAddress => game.Address;

    public ServerLog Log { get; }

    public Interference Interference { get; } = new();

    /// <summary>The servers that players choose from. Changes take effect the next time a client requests the list.</summary>
    public IReadOnlyList<GameServer> Servers => servers.All;

    public IReadOnlyList<UploadedLog> UploadedLogs => host.Logs;

    /// <summary>The open connections to the login, game and battle servers.</summary>
    public IEnumerable<Traffic> Clients => [.. login.Clients, .. game.Clients, .. battle.Clients];

    /// <exception cref="RealmFileException">The realm's file can't be used at the moment.</exception>
    public static LocalWorld Start(LocalWorldOptions options)
    {
        var file = RealmFiles.Open(options);
        try
        {
            return new LocalWorld(options, file);
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Stops all other work in the realm until the returned scope is disposed. Only the calling thread can change the realm meanwhile.
    /// </summary>
    public Lock.Scope Pause() => realm.Transactions.Between();

    /// <summary>Breaks all connections to the login, game and battle servers, as a failing network would.</summary>
    public void DropClients()
    {
        login.DropClients();
        game.DropClients();
        battle.DropClients();
    }

    /// <summary>Sends raw bytes to every client in the game. Tests use it to check that clients survive malformed messages.</summary>
    public void Babble(ReadOnlyMemory<byte> bytes) => game.Send(bytes);

    /// <summary>Disconnects the player of an account, as if they had signed in on another machine.</summary>
    public void Kick(string account) => Arrange(realm =>
    {
        foreach (var role in realm.Accounts.Open(account).Roles.Values)
            role.Connection?.Kick();
    });

    /// <summary>Returns the name of the guest account to sign in with. Null if there is none.</summary>
    /// <param name="remembered">Name of the guest account that the client used last. If possible, this account is returned.</param>
    public string? FindGuest(string remembered)
    {
        string? guest = null;
        Arrange(realm => guest = realm.Accounts.FindGuest(remembered));
        return guest;
    }

    /// <summary>
    /// Moves the realm's clock forward. Events that are due in this time happen in order, each at its own time, and their changes are pushed to the
    /// clients.
    /// </summary>
    public void Pass(TimeSpan span)
    {
        realm.Clock.Skip(span);
        Advance();
    }

    /// <summary>Gives items, heroes, money or experience to an account's player. The client doesn't show them as an award.</summary>
    public void Give(string account, AwardItemType type, uint number, uint id = 0) =>
        Arrange(account, player => player.GiveQuietly(new NetMsg.AwardItem { Type = (uint)type, Id = id, Num = number }));

    public void Dispose()
    {
        timer.Dispose();
        web.Dispose();
        login.Dispose();
        game.Dispose();
        battle.Dispose();
        voice.Dispose();
        updates.Dispose();
        realm.Transactions.Dispose();
    }

    /// <summary>Runs code in a transaction, like a request: changes are stored and pushed to the clients.</summary>
    internal void Arrange(Action<Realm> change) => realm.Transactions.Run(() => change(realm));

    internal void Arrange(string account, Action<Player> change) => Arrange(realm => change(realm.Accounts.Open(account).Roles.Values.Last()));

    /// <summary>Calls <paramref name="read"/> with the player of an account, and returns the result.</summary>
    internal T Look<T>(string account, Func<Player, T> read)
    {
        var seen = default(T)!;
        Arrange(account, player => seen = read(player));
        return seen;
    }

    private void Advance()
    {
        try
        {
            Arrange(static _ => { });
        }
        catch (Exception fault) when (fault is RealmFileException or ObjectDisposedException)
        {
            // Ignore the exception: either the player has already been told that the realm's file can't be written, or the servers are stopping.
        }
    }
}
