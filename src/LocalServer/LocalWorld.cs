using System.Diagnostics;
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
/// Stand-ins of all the game's servers on this machine: content host, login, game and battle server around one small
/// world. The world lives on in its file.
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
        // This one first: no other port can be taken already.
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

    /// <summary>All that a client needs to know: the address of its remote configuration.</summary>
    public string ConfigurationAddress => host.Address + "/config.json";

    /// <summary>Base address of the content updates.</summary>
    public string ContentAddress => host.Address + "/content";

    public string LoginAddress => login.Address;

    /// <summary>With it the program that runs the servers signs any account in. It is another one at each start.</summary>
    public string HouseKey => realm.Accounts.HouseKey;

    public string GameAddress => game.Address;

    public ServerLog Log { get; }

    public Interference Interference { get; } = new();

    /// <summary>The servers that players choose from; what is changed here shows in the next list.</summary>
    public IReadOnlyList<GameServer> Servers => servers.All;

    public IReadOnlyList<UploadedLog> UploadedLogs => host.Logs;

    /// <summary>True when every request has been answered and no answer is still on its way out.</summary>
    public bool IsIdle => web.IsIdle && login.IsIdle && game.IsIdle && battle.IsIdle;

    /// <summary>The links that the login, game and battle servers have taken.</summary>
    public int Clients => login.Clients + game.Clients + battle.Clients;

    /// <exception cref="RealmFileException">The realm's file can't be used now.</exception>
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

    /// <summary>Until the scope ends, nothing happens in the realm but what this thread does.</summary>
    public Lock.Scope Pause() => realm.Transactions.Between();

    /// <summary>Breaks all connections to the login, game and battle servers, as a failing network would.</summary>
    public void DropClients()
    {
        login.DropClients();
        game.DropClients();
        battle.DropClients();
    }

    /// <summary>Sends bytes to everybody in the game as they are: no client may trust what a server sends.</summary>
    public void Babble(ReadOnlyMemory<byte> bytes) => game.Send(bytes);

    /// <summary>Sends the player of an account away, as when he signs in elsewhere.</summary>
    public void Kick(string account) => Arrange(realm =>
    {
        foreach (var role in realm.Accounts.Open(account).Roles.Values)
            role.Connection?.Kick();
    });

    /// <summary>The account of the guest who plays here, wherever the realm's file has come from; null when it has none.</summary>
    /// <param name="remembered">Whom the client takes for him.</param>
    public string? FindGuest(string remembered)
    {
        string? guest = null;
        Arrange(realm => guest = realm.Accounts.FindGuest(remembered));
        return guest;
    }

    /// <summary>Moves the realm's clock on. All that falls due meanwhile happens, each thing at its moment, and is pushed.</summary>
    public void Pass(TimeSpan span)
    {
        realm.Clock.Skip(span);
        Advance();
    }

    /// <summary>Gives the ruler of an account something without a word: items, heroes, money, experience.</summary>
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

    /// <summary>Changes or reads the realm as an answer would: what changes is stored and pushed.</summary>
    internal void Arrange(Action<Realm> change) => realm.Transactions.Run(() => change(realm));

    internal void Arrange(string account, Action<Player> change) => Arrange(realm => change(realm.Accounts.Open(account).Roles.Values.Last()));

    /// <summary>What the servers know of the ruler of an account.</summary>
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
            // The player has been told about the file, or the servers are stopping.
        }
    }
}
