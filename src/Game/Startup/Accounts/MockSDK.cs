/*
 * Lets a tester enter a user, session, role, platform and server by hand, and hands the result to
 * the login flow. Ask keeps the callback, refills the fields from the preferences and starts a
 * download of the server list. The downloaded text goes to LoadServers, which rebuilds the list
 * and may preselect a server through AddServer and Select. Login checks the input, stores it for
 * the next Ask, fills LoginData and then invokes the callback.
 */
using System.Globalization;
using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Accounts;

/// <summary>A panel for testers in the team's network. They enter the game as any user on any server, without signing in.</summary>
public sealed class MockSDK : GoSingleton<MockSDK>
{
    private const string USER_ID_STRING = "MOCK_USER_ID";
    private const string SESSION_STRING = "MOCK_SESSION";
    private const string PLATFORM_ID_STRING = "MOCK_PLATFORM_ID";
    private const string ROLE_ID_STRING = "MOCK_ROLE_ID";
    private const string SERVER_ID_STRING = "MOCK_SERVER_ID";

    public InputField UserIdInput;
    public InputField SessionInput;
    public InputField RoleIdInput;
    public InputField PlatformIdInput;
    public Button LoginButton;
    public Button ServerSelectButton;
    public Label ServerLabel;
    public Node ServerList;
    public Node ServerListBackground;
    public Grid ServerGrid;
    public Button ServerItem;
    public ErrorMessagePage ErrorMessage;

    private readonly List<Node> items = [];
    /// <summary>
    /// Null after each reload until Select runs. Login refuses to continue while it is null.
    /// </summary>
    private ServerData? selected;
    private Action<string, string>? done;

    /// <summary>Id of the platform that the tester has chosen.</summary>
    public static int platformId { get; private set; }

    /// <summary>Opens the panel, where the tester enters which user to play as. Then passes the user's id and session to the callback.</summary>
    public void Ask(Action<string, string> done)
    {
        this.done = done;
        LoginUI.Instance?.HideWaitUI();
        Node.Active = true;
        UserIdInput.Value = Preferences.GetText(USER_ID_STRING);
        SessionInput.Value = ProtectedText.Unprotect(Preferences.GetText(SESSION_STRING));
        // A stored role of 0 or less leaves the field empty, and Login rejects an empty role, so
        // the tester has to type one.
        RoleIdInput.Value = Preferences.GetInt(ROLE_ID_STRING) is > 0 and var role ? $"{role}" : "";
        PlatformIdInput.Value = $"{Preferences.GetInt(PLATFORM_ID_STRING)}";
        StartTask(LoadServers());
    }

    /// <summary>
    /// Fills the server list with the servers for the current login address. Returns false if there are none or if the text is invalid.
    /// </summary>
    /// <param name="text">A JSON object that contains a list of servers for each login address.</param>
    public bool LoadServers(string text)
    {
        // The buttons of the previous load are clones in the grid, so they must be destroyed
        // before the list that tracks them is cleared.
        foreach (var item in items)
            item.Destroy();
        items.Clear();
        selected = null;
        try
        {
            // Empty text is treated as an empty object, so it leads to the message about missing
            // servers instead of a parse error.
            using var document = JsonDocument.Parse(text.Length > 0 ? text : "{}");
            if (document.RootElement.TryGetProperty(RemoteConfig.Instance.LoginAddress ?? "", out var servers))
            {
                foreach (var server in servers.Deserialize<ServerData[]>() ?? [])
                    AddServer(server);
            }
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            // TryGetProperty throws InvalidOperationException if the text is valid JSON but not an
            // object, such as []. Deserialize finishes before the first AddServer, so malformed
            // server data leaves the list empty.
            Log.Error(fault);
            return false;
        }

        ServerGrid.Reposition();
        if (items.Count == 0)
            ErrorMessage.Show("No servers found!");
        return items.Count > 0;
    }

    protected override void _init()
    {
        Node.Active = false;
        LoginButton.Click.Set(Login);
        ServerSelectButton.Click.Set(() => ServerList.Active = true);
        Events.Of(ServerListBackground).Click.Set(() => ServerList.Active = false);
    }

    private IEnumerator<Wait> LoadServers()
    {
        var request = WebRequest.Get($"http://{BuildConfig.Instance.DevHost}/zel-servers/servers.txt").Send();
        yield return Wait.For(request);
        if (request.Error != null)
            ErrorMessage.Show("Loading config failed!");
        else
            LoadServers(request.Text);
    }

    private void AddServer(ServerData server)
    {
        var item = ServerItem.Node.Clone(ServerGrid.Node);
        item.Active = true;
        item.Get<Button>()!.Text = server.name;
        Events.Of(item).Click.Set(() =>
        {
            ServerList.Active = false;
            Select(server);
        });
        items.Add(item);
        // The value -1 means that no server was stored yet, and then the first item is selected;
        // the count is 1 because the item was added just above. If 7 is stored but the list only
        // has 3 and 5, nothing is selected and the tester must choose.
        var remembered = Preferences.GetInt(SERVER_ID_STRING, -1);
        if (server.id == remembered || (remembered == -1 && items.Count == 1))
            Select(server);
    }

    private void Select(ServerData server)
    {
        selected = server;
        ServerLabel.Text = server.name;
    }

    private void Login()
    {
        // Nothing is stored until all the input has passed. TryParse fails on empty text, so role
        // and platform need a number, but 0 is accepted.
        if (UserIdInput.Value.Length == 0 || SessionInput.Value.Length == 0 || selected is not { } server
            || !int.TryParse(RoleIdInput.Value, CultureInfo.InvariantCulture, out var role)
            || !int.TryParse(PlatformIdInput.Value, CultureInfo.InvariantCulture, out var platform))
        {
            ErrorMessage.Show(Util._T("LOC_UI_ACCOUNT_EMPTY"));
            return;
        }

        var user = UserIdInput.Value;
        var session = SessionInput.Value;
        Preferences.Set(USER_ID_STRING, user);
        Preferences.Set(SESSION_STRING, ProtectedText.Protect(session));
        Preferences.Set(ROLE_ID_STRING, role);
        Preferences.Set(PLATFORM_ID_STRING, platform);
        Preferences.Set(SERVER_ID_STRING, server.id);
        platformId = platform;
        Node.Active = false;
        // LoginData is filled before the callback runs, so the callback can already read the
        // chosen server and session.
        LoginData.Instance.CurrentServer = new LoginData.ServerInfo
        {
            Id = server.id,
            Name = server.name,
            Ip = server.host,
            Port = server.port,
            RoleId = role,
            RedirectId = server.redirectId,
        };
        LoginData.Instance.Session = session;
        done?.Invoke(user, session);
    }

    /// <summary>
    /// The parameter names must match the JSON property names, including their case. A property
    /// that isn't found leaves its parameter at the default, such as 0 for a port.
    /// </summary>
    private sealed record ServerData(int id, string host, int port, string name, int redirectId);
}
