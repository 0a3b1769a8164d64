using System.Text.Json.Nodes;
using Hufu.Engine;
using Hufu.Game.Core;
using Loginproto;
using Shareproto;

namespace Hufu.Game.Platform;

/// <summary>What the game knows at the login: the servers that the account may enter, the selected one, and the session.</summary>
public sealed partial class LoginData : Singleton<LoginData>
{
    public const string AUTO_SESSION_KEY = "__AUTO_LOGIN_SESSION__";
    public const string LAST_USER_ID = "__LAST_USER_ID__";

    /// <summary>Name of the preference that stores the id of the server that the player entered last.</summary>
    public const string RECENT_SERVER = "RECENTSERVER";

    private readonly List<ServerInfo> servers = [];
    private readonly List<ServerInfo> configured = [];
    private readonly List<string> bindings = [];
    private ServerInfo? current;

    public event Action? OnCurrentServerChanged;

    public event Action? OnServerVersionChanged;

    public enum ServerStatus
    {
        Normal,
        Fluency,
        Crowd,
        Busy,
        Maintenance,
    }

    /// <summary>Session that authenticates the player at the game server. It is never saved.</summary>
    public string Session { get; set; } = "";

    /// <summary>
    /// Token with which the player can sign in again without a password. It is saved encrypted, and only works for the servers that issued it.
    /// </summary>
    public string AutoSession
    {
        get => ProtectedText.Unprotect(LoginMemory.Read(AUTO_SESSION_KEY), RemoteConfig.ServerName);
        set => LoginMemory.Write(AUTO_SESSION_KEY, ProtectedText.Protect(value, RemoteConfig.ServerName));
    }

    public string LastUserId
    {
        get => LoginMemory.Read(LAST_USER_ID);
        set => LoginMemory.Write(LAST_USER_ID, value);
    }

    public string ServerVersion
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnServerVersionChanged?.Invoke();
        }
    } = "";

    public IReadOnlyList<ServerInfo> ServerInfos => servers;

    /// <summary>The selected server. Null if there is none to select.</summary>
    public ServerInfo? CurrentServer
    {
        get => current;
        set
        {
            if (current == value)
                return;
            current = value;
            OnCurrentServerChanged?.Invoke();
        }
    }

    /// <summary>Id of the selected server; 0 if there is none.</summary>
    public int CurrentServerId => current?.Id ?? 0;

    /// <summary>Sets the server list from the status document. Throws an exception if the document is invalid.</summary>
    public void initServersConfig(ServerConfig config, string content)
    {
        var entries = JsonNode.Parse(content)?["Servers"] as JsonArray;
        for (var i = 0; i < config.Servers.Length; i++)
        {
            var server = config.Servers[i];
            server.Document = i < entries?.Count ? entries[i] as JsonObject : null;
            _ = server.DisplayTime;
        }

        servers.Clear();
        servers.AddRange(config.Servers);
        configured.Clear();
        configured.AddRange(config.Servers.Select(ServerInfo.Clone));
    }

    /// <summary>
    /// Updates the server list from the login server's reply. Also selects a server, if possible the server that the player used last. Doesn't raise
    /// <see cref="OnCurrentServerChanged"/>, so the caller must show the selected server.
    /// </summary>
    public void CheckServerInfo(sc_session_login reply)
    {
        ServerInfo? preferred = null;
        for (var i = 0; i < configured.Count; i++)
        {
            var original = configured[i];
            if (reply.Servers.FirstOrDefault(open => open.ServerId == original.Id || open.ServerId == original.RedirectId) is not { } open)
            {
                if (!configured.Exists(other => other.Id == servers[i].RedirectId))
                    servers[i].Status = ServerStatus.Maintenance;
                continue;
            }

            var server = servers[i] = ServerInfo.Clone(original);
            server.Open((int)open.PlayId, open.Permission == 0, FindRole(reply, server.Id));
            if (server.DisplayTime < Timer.ZoneNow && (server.RedirectId == 0 || server.RoleId >= 1))
                preferred ??= server;
        }

        preferred ??= servers.Find(static server => server.DisplayTime <= Timer.ZoneNow);
        current = recentLoginServer(Preferences.GetInt(RECENT_SERVER)) ?? preferred;
    }

    /// <summary>Returns the account's character on a server. If there are several, returns the last one.</summary>
    public static server_user_t? FindRole(sc_session_login reply, int serverId) =>
        reply.Users.LastOrDefault(user => user.OriginalServerId == serverId);

    public ServerInfo? recentLoginServer(int id) => servers.Find(server => server.Id == id);

    /// <summary>Sets the kinds of external accounts that are linked to the player's game account.</summary>
    public void SetAccountBindings(IEnumerable<string> kinds)
    {
        bindings.Clear();
        bindings.AddRange(kinds);
    }

    public void AddAccountBinding(string kind) => bindings.Add(kind);

    public bool HasAccountBinded(string kind) => bindings.Contains(kind);

    public bool IsNoAccountBinded() => bindings.Count == 0;
}
