/*
 * Fills the page in two passes: it shows the servers already held in LoginData and asks the login
 * server for a new list, then draws again when the answer arrives. Select builds the list for a
 * tab, and Fill copies its entries into the rows of the wrap content. A tap on a row or on the
 * recent server ends in Choose, which either stores the server in LoginData and leaves, or tells
 * the player why not and keeps the page open.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Startup;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Loginproto;
using static Hufu.Game.Platform.LoginData;

namespace Hufu.Pages.Login;

/// <summary>
/// Lets the player choose a server. Shows the server that they used last, and two tabs: the servers where they have a ruler, and all servers.
/// </summary>
public sealed class ServerListUI : PopupPage
{
    private const int OwnTab = 0;
    private const int AllTab = 1;

    public UIBetterWrapContent WrapContent;
    public UIBetterScrollView ScrollView;
    public ServerItemUI RecentServerInfo;
    public Node Bg;
    public Button ButtonClose;
    public UIButtonName[] Tab;
    public Node NoServer;

    /// <summary>
    /// Servers of the current tab. Fill finds a row's server by its index here, so a new list needs
    /// an update of the wrap content, as in Select.
    /// </summary>
    private List<ServerInfo> shown = [];
    private int currentType;

    private static LoginData Login => LoginData.Instance;

    protected override void _init_()
    {
        LeaveBy(Bg, ButtonClose.Node);
        UIButtonName.LetChoose(Tab, Select);
        WrapContent.onUpdateItem = Fill;
    }

    protected override void _prepare_()
    {
        var visit = Visit;
        NetManager.Instance.send(Const.Server.LoginServer, NetRpc.Create(MessageId.ReqServerList, null, (NetMessage answer) =>
        {
            // Ignore replies that arrive after the page was closed, because the player may already be entering the chosen server.
            if (visit == Visit)
                Refresh(answer);
        }));
        ShowRecent();
        // A player without a ruler on any server would find the first tab empty, so they start
        // with all servers.
        Select(Login.ServerInfos.Any(static server => server.RoleId > 0) ? OwnTab : AllTab);
    }

    private void Refresh(NetMessage answer)
    {
        if (Util.CheckError(answer) != ErrorCode.NoError || answer.GetData<sc_session_login>() is not { } list)
            return;
        // Read before CheckServerInfo takes in the answer, so that the same server can be looked
        // up by its id afterwards. If the lookup finds nothing, CurrentServer isn't assigned here.
        var chosen = Login.CurrentServerId;
        Login.CheckServerInfo(list);
        if (Login.recentLoginServer(chosen) is { } server)
            Login.CurrentServer = server;
        LoginUI.Instance?.ShowInfo();
        ShowRecent();
        Select(currentType);
    }

    private void ShowRecent()
    {
        var recent = Login.recentLoginServer(Preferences.GetInt(RECENT_SERVER));
        RecentServerInfo.Node.Active = recent != null;
        if (recent == null)
            return;
        RecentServerInfo.init(recent);
        Events.Of(RecentServerInfo).Click.Set(() => Choose(recent));
    }

    private void Select(int type)
    {
        currentType = type;
        shown = [.. Login.ServerInfos.Where(server => type == AllTab || server.RoleId > 0)];
        UIButtonName.MarkChosen(Tab, type);
        NoServer.Active = shown.Count == 0;
        WrapContent.ResetChildPosition();
        ScrollView.ResetToStart();
        WrapContent.MaxSize = shown.Count;
        WrapContent.UpdateAllItem();
    }

    private void Fill(UIBetterWrapContent.WrapItem item)
    {
        if (item.actualIndex >= shown.Count || item.trans.Get<ServerItemUI>() is not { } entry)
            return;
        var server = shown[item.actualIndex];
        entry.init(server);
        // The handler holds the server itself, not its index, because the index means another
        // server once the tab changes.
        Events.Of(item.trans).Click.Set(() => Choose(server));
    }

    private void Choose(ServerInfo server)
    {
        if (server.Status == ServerStatus.Maintenance)
        {
            MenuHelper.ShowChatTooFastIndicator(ServerLook.WhyClosed(server));
            return;
        }

        // A redirected server is open just to players who have a ruler there: with RedirectId 3,
        // RoleId 0 is refused and RoleId 12 goes on.
        if (server is { RedirectId: >= 1, RoleId: <= 0 })
        {
            Tip.Say("LOC_UI_LOGIN_SERVER_ERROR_TIP_6");
            return;
        }

        Login.CurrentServer = server;
        Leave();
    }
}
