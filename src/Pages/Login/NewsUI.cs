using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Accounts;
using Hufu.Game.Ui;

namespace Hufu.Pages.Login;

/// <summary>Shows notices from the operators, one per tab. The text of a notice is downloaded when its tab is selected.</summary>
public sealed class NewsUI : PopupPage
{
    private const string ListEnding = ".json";

    /// <summary>Number of taps on the heading after which a tester can sign in with another account, if the operators allow it.</summary>
    private const int SecretTaps = 5;

    private const float BesideTabs = 140;

    private static readonly JsonSerializerOptions format = new() { IncludeFields = true };

    public Button CloseBtn;
    public Button OKButton;
    public UIButtonName TabTemplate;
    public Grid TabRoot;
    public ScrollView TabView;
    public ScrollView ContentView;
    public Node Notice;
    public Label Content;
    public Label Title;

    private readonly List<UIButtonName> tabs = [];
    private NoticeInfo[] notices = [];
    private WebRequest? reading;
    private int chosen;
    private int titleTaps;

    protected override void _init_()
    {
        LeaveBy(CloseBtn.Node, OKButton.Node);
        Events.Of(Title).Click.Set(CountTap);
    }

    protected override void _prepare_()
    {
        titleTaps = 0;
        Show([]);
        var address = RemoteConfig.Instance.NewsUrl ?? "";
        if (address.EndsWith(ListEnding, StringComparison.Ordinal))
            StartTask(ReadList(address));
        else
            Show([new NoticeInfo { Type = "LOC_UI_LOGIN_NOTICE", Title = Util._T("LOC_UI_LOGIN_NOTICE"), Url = address }]);
    }

    private void Show(NoticeInfo[] news)
    {
        notices = news;
        Title.Text = Content.Text = "";
        while (tabs.Count < notices.Length)
            AddTab(tabs.Count);
        for (var i = 0; i < tabs.Count; i++)
        {
            tabs[i].Node.Active = i < notices.Length;
            if (i < notices.Length)
                tabs[i].InitName(Util._T(notices[i].Type));
        }

        // A single notice is centered and has no tab.
        TabView.Node.Active = notices.Length > 1;
        Notice.LocalPosition = Notice.LocalPosition with { X = notices.Length > 1 ? BesideTabs : 0 };
        TabRoot.Reposition();
        TabView.ResetToStart();
        Choose(0);
    }

    private void AddTab(int place)
    {
        var tab = TabTemplate.Node.Clone(TabRoot.Node).Get<UIButtonName>()!;
        Events.Of(tab).Click.Set(() =>
        {
            if (place != chosen)
                Choose(place);
        });
        tabs.Add(tab);
    }

    private void Choose(int place)
    {
        if (place >= notices.Length)
            return;
        chosen = place;
        UIButtonName.MarkChosen(tabs, place);
        Title.Text = notices[place].Title;
        StartTask(ReadBody(notices[place].Url));
    }

    private IEnumerator<Wait> ReadList(string address)
    {
        var request = WebRequest.Get(address);
        yield return Wait.For(Fetch(request));
        if (request != reading)
            yield break;
        if (Parse(request) is { } list)
            Show(list);
        else
            Leave();
    }

    private static NoticeInfo[]? Parse(WebRequest request)
    {
        if (request.Error != null)
        {
            Log.Error($"No news from '{request.Address}': {request.Error}");
            return null;
        }

        try
        {
            return JsonSerializer.Deserialize<NoticeData>(request.Text, format)?.NoticeInfos;
        }
        catch (JsonException fault)
        {
            Log.Error($"The news can't be read: {fault.Message}");
            return null;
        }
    }

    private IEnumerator<Wait> ReadBody(string address)
    {
        Content.Text = "";
        var request = WebRequest.Get(address);
        yield return Wait.For(Fetch(request));
        if (request != reading)
            yield break;
        if (request.Status == 404)
        {
            Leave();
            yield break;
        }

        if (request.Error != null)
            Log.Error($"No news from '{address}': {request.Error}");
        Content.Text = request.Error ?? request.Text;
        ContentView.ResetToStart();
    }

    /// <summary>
    /// Sends a request and waits for the reply. Also waits until the page is fully open, because callers may have to close the page. A page can't be
    /// closed while it is still opening.
    /// </summary>
    private IEnumerator<Wait> Fetch(WebRequest request)
    {
        reading = request;
        MenuHelper.ShowWaiting();
        yield return Wait.For(request.Send());
        if (request == reading)
            MenuHelper.HideWaiting();
        yield return Wait.Until(() => PageStatus != Status.SHOWING);
    }

    private void CountTap()
    {
        if (RemoteConfig.Instance.GetBool(RemoteConfigNames.Debug.ALLOW_MOCK_USER, false) && ++titleTaps == SecretTaps)
            MockUserPanel.Instance?.Show();
    }

    private sealed class NoticeData
    {
        public NoticeInfo[] NoticeInfos = [];
    }

    private sealed class NoticeInfo
    {
        /// <summary>Caption of the notice's tab: a text or a text key.</summary>
        public string Type = "";

        public string Title = "";

        /// <summary>Address of the notice's text.</summary>
        public string Url = "";
    }
}
