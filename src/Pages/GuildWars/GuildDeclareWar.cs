using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using Worldproto;

namespace Hufu.Pages.GuildWars;

/// <summary>
/// The map on which the leaders of a guild plan a war. They first choose the city to attack. Then they choose the city of their own country from
/// which the army marches.
/// </summary>
/// <remarks>The page's argument is a list of cities, with the number of war tokens that the guild has in each city. Declaring a war costs one token
/// from the city where the army starts.</remarks>
public sealed class GuildDeclareWar : PopupPage
{
    private const float MarkerAbove = 20;

    /// <summary>How much of the distance between the two cities the route covers. The rest stays free for the sign of the target.</summary>
    private const float RouteShare = 1 / 1.24f;

    public Button CloseBtn;
    public MapView BackgroundTransform;
    public Node CityNameRoot;
    public GuildDeclarCityIcon CityNameTemplate;
    public Node SelectTargetTemplate;
    public Node SelectStartTemplate;
    public MapWarMark RouteEff;
    public Label ListTitle;
    public Label CityState;
    public Node TargetTips;
    public Node StartTips;
    public Node ConsumeTips;
    public GuildDeclareCityInfo TragetCityInfo;
    public GuildDeclareCityInfo StartCityInfo;

    /// <summary>Opens the panel where the player votes for an attack on the target city.</summary>
    public Button StartBtn;

    /// <summary>Leads to the next step: first to the choice of the city from which the army marches, then to the declaration of war.</summary>
    public Button NextBtn;

    public Label NextLabel;

    public Button ResetTargetBtn;
    public ScrollView TarScrollView;
    public Grid TarGrid;
    public AttackableCity CityTemplate;
    public ScrollView StartScrollView;
    public Grid StartGrid;
    public GuildDeclareTargetItem DeclareStartItem;
    public VotePanel VotePanel;

    private readonly Dictionary<int, GuildDeclarCityIcon> icons = [];
    private readonly List<AttackableCity> targets = [];
    private readonly List<GuildDeclareTargetItem> starts = [];
    private SCGetForceAttackCitys attackList = new();
    private LocalCityData? target;
    private LocalCityData? start;
    private bool isChoosingStart;

    private static WorldData World => WorldData.Instance;

    private IReadOnlyList<GuildWorldWarToken> Tokens => InitialData as IReadOnlyList<GuildWorldWarToken> ?? [];

    protected override void _init_()
    {
        LeaveBy(CloseBtn.Node);
        StartBtn.Click.Set(OnClickOpenVotePanel);
        NextBtn.Click.Set(OnClickStart);
        ResetTargetBtn.Click.Set(SelectTargetCity);
        VotePanel.Voted += OnCityVoteData;
        BackgroundTransform.Zoomed = () =>
        {
            foreach (var icon in icons.Values)
                icon.FitZoom(BackgroundTransform.Zoom);
        };
        foreach (var (id, city) in World.Cities.Where(static city => CitySign.PlaceOf(city.Key) != null))
        {
            var icon = icons[id] = CityNameTemplate.Node.Clone(CityNameRoot).Get<GuildDeclarCityIcon>()!;
            icon.Node.Active = true;
            Events.Of(icon.Sign).Click.Set(() => OnClickCity(id));
        }
    }

    protected override void _prepare_()
    {
        attackList = new SCGetForceAttackCitys();
        VotePanel.Close();
        SelectTargetCity();
    }

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_GUILD_DECLARE_CLOSE, Leave);
        on.Hear(World.OnWorldWarChanged, OnWarsChanged);
        BackgroundTransform.FollowGestures(on, isHeld: () => VotePanel.Node.Active);
        OnCityVoteData();
    }

    public override bool tryBack()
    {
        if (!VotePanel.Node.Active)
            return base.tryBack();
        VotePanel.Close();
        return true;
    }

    private static bool IsOwn(LocalCityData city) => city.Force == Player.ForceId;

    private static bool IsAtWar(LocalCityData city) => World.IsAtWar(city.BaseCityData!.ID);

    /// <summary>Loads the cities that the player's country can attack, with their votes.</summary>
    private void OnCityVoteData()
    {
        var request = new CSGetForceAttackCitys
        {
            Force = (uint)Player.ForceId, Source = (uint)PlatformSDK.Instance.SourceId, ServerId = (uint)LoginData.Instance.CurrentServerId,
        };
        this.Ask(MessageId.CSGetForceAttackCitys, request, (SCGetForceAttackCitys reply) =>
        {
            attackList = reply;
            SelectTargetCity();
        });
    }

    /// <summary>
    /// Called when wars have changed. If a selected city is now at war, the player must select another city. The page then returns to the step in
    /// which the city was selected, and says that the city is already at war.
    /// </summary>
    private void OnWarsChanged()
    {
        if (target is not { } wanted)
            return;
        if (IsAtWar(wanted) && (isChoosingStart || NextBtn.Node.Active))
        {
            SelectTargetCity();
            ChooseTarget(wanted);
        }
        else if (start is { } from && NextBtn.Node.Active && IsAtWar(from))
        {
            SelectStartCity();
            ChooseStart(from);
        }
    }

    private void SelectTargetCity()
    {
        BeginStep(isStart: false, "LOC_UI_GUILDDECLAREWAR_TARGET_CITY", "LOC_UI_GUILDDECLAREWAR_SELECT_ATTACK_CITY");
        target = null;
        TragetCityInfo.InitData(null);
        SelectTargetTemplate.Active = false;
        var cities = attackList.CityInfo.Select(static entry => World.Cities.GetValueOrDefault((int)entry.City)).OfType<LocalCityData>().ToList();
        foreach (var (id, icon) in icons)
        {
            var city = World.Cities[id];
            icon.Place(id, city);
            icon.Show(cities.Contains(city) ? ForceLook.Tint(city.Force) : null, isAtWar: cities.Contains(city) && IsAtWar(city));
        }

        targets.ShowCopies(cities, CityTemplate, TarGrid, (row, city) =>
        {
            row.Show(city, Votes(city) is { } votes ? $"{votes}" : "", IsAtWar(city));
            row.Select.Active = false;
            Events.Of(row).Click.Set(() => ChooseTarget(city));
        });

        TarScrollView.ResetToStart();
    }

    private void SelectStartCity()
    {
        BeginStep(isStart: true, "LOC_UI_GUILDDECLAREWAR_READY_ATTACK_CITY", "LOC_UI_GUILDDECLAREWAR_SELECT_READY_ATTACK_CITY");
        var canStart = World.Cities.Values.Where(static city => IsOwn(city) && WarPrice.Of(city) != null).ToDictionary(city => city, city => Obstacle(city) == null);
        foreach (var (id, icon) in icons)
        {
            var city = World.Cities[id];
            if (canStart.TryGetValue(city, out var isReady))
                icon.Show(ForceLook.Tint(city.Force), isCommitted: IsAtWar(city), isShort: !HasStores(city), isPale: !isReady);
            else
                icon.Show(city == target ? ForceLook.Tint(city.Force) : null);
        }

        starts.ShowCopies(canStart.Count, DeclareStartItem, StartGrid);
        foreach (var (row, (city, isReady)) in starts.Zip(canStart.OrderByDescending(static entry => entry.Value)))
        {
            row.SetData(city, TokensOf(city), isReady);
            row.Select.Active = false;
            Events.Of(row).Click.Set(() => ChooseStart(city));
        }

        StartScrollView.ResetToStart();
    }

    private void BeginStep(bool isStart, string title, string hint)
    {
        isChoosingStart = isStart;
        start = null;
        ListTitle.Text = Util._T(title);
        NextLabel.Text = Util._T(isStart ? "LOC_DECLARE_WAR" : "LOC_DECLARE_CHOOSE_START");
        Say(hint, Verdict.GoodColor);
        RouteEff.Node.Active = SelectStartTemplate.Active = StartBtn.Node.Active = NextBtn.Node.Active = ConsumeTips.Active = false;
        StartCityInfo.InitData(null);
        StartScrollView.Node.Active = isStart;
        ResetTargetBtn.Node.Active = isStart;
        StartTips.Active = isStart;
        TarScrollView.Node.Active = !isStart;
        TargetTips.Active = !isStart;
        BackgroundTransform.Zoom = 1;
        BackgroundTransform.ClampPosition(default);
    }

    private void Say(string key, Color color)
    {
        CityState.Node.Active = true;
        CityState.Text = Util._T(key);
        CityState.Color = color;
    }

    private void OnClickCity(int id)
    {
        var city = World.Cities[id];
        if (isChoosingStart && starts.Exists(row => row.Node.Active && row.BaseData == city))
            ChooseStart(city);
        else if (!isChoosingStart && targets.Exists(row => row.Node.Active && row.City == city))
            ChooseTarget(city);
    }

    private void ChooseTarget(LocalCityData city)
    {
        target = city;
        foreach (var row in targets)
            row.Select.Active = row.City == city;
        Mark(SelectTargetTemplate, city);
        TragetCityInfo.InitData(city);
        StartBtn.Node.Active = true;
        var isAtWar = IsAtWar(city);
        NextBtn.Node.Active = !isAtWar;
        if (isAtWar)
            Say("LOC_UI_GUILDDECLAREWAR_CITY_HAS_READY_ATTCKED", Verdict.BadColor);
        else
            Say("LOC_DECLARE_TARGET_CHOSEN", Verdict.GoodColor);
    }

    private void ChooseStart(LocalCityData city)
    {
        start = city;
        foreach (var row in starts)
            row.Select.Active = row.BaseData == city;
        Mark(SelectStartTemplate, city);
        StartCityInfo.InitData(city);
        if (icons.TryGetValue(city.BaseCityData!.ID, out var from) && icons.TryGetValue(target!.BaseCityData!.ID, out var to))
        {
            RouteEff.Node.Active = true;
            RouteEff.Show(from.Node.LocalPosition, to.Node.LocalPosition, RouteShare);
        }

        var obstacle = Obstacle(city);
        StartBtn.Node.Active = NextBtn.Node.Active = ConsumeTips.Active = obstacle == null;
        if (obstacle == null)
            CityState.Node.Active = false;
        else
            Say(obstacle, Verdict.BadColor);
    }

    private void Mark(Node marker, LocalCityData city)
    {
        marker.Active = icons.TryGetValue(city.BaseCityData!.ID, out var icon);
        if (icon != null)
            marker.LocalPosition = icon.Node.LocalPosition + System.Numerics.Vector3.UnitY * MarkerAbove;
    }

    /// <summary>Returns the reason why the army can't march from this city to the target, as the key of a text. Null if it can.</summary>
    private string? Obstacle(LocalCityData city)
    {
        var price = WarPrice.Of(city)!;
        if (IsAtWar(city))
            return "LOC_UI_GUILDDECLAREWAR_CITY_HAS_READY_ATTCKED";
        if (!city.HasSoldiers(price))
            return "LOC_UI_GUILDDECLAREWAR_CITY_NOT_ENOUGH_SOLIDER";
        if (!city.HasProvisions(price))
            return "LOC_UI_GUILDDECLAREWAR_CITY_NOT_ENOUGH_GRAIN_GRASS";
        if (TokensOf(city) < 1)
            return "LOC_UI_GUILDDECLAREWAR_CITY_NOT_ENOUGH_CALL_UP";
        if (!city.BaseCityData!.NeighbourCitys.Contains(target!.BaseCityData!.ID))
            return "LOC_DECLARE_TOO_FAR";
        return null;
    }

    private static bool HasStores(LocalCityData city) => WarPrice.Of(city) is { } price && city.HasSoldiers(price) && city.HasProvisions(price);

    private int TokensOf(LocalCityData city) => Tokens.FirstOrDefault(token => token.CityId == city.BaseCityData!.ID).Num;

    /// <summary>
    /// Returns how many votes the player's country has given to an attack on this city. Null if the city isn't a possible target, or if the player's
    /// country isn't one of the three kingdoms. Other countries can't vote.
    /// </summary>
    private int? Votes(LocalCityData city) => attackList.CityInfo.LastOrDefault(entry => entry.City == city.BaseCityData!.ID) is { } entry
        ? Player.ForceId switch
        {
            3 => (int)entry.Score3,
            5 => (int)entry.Score5,
            6 => (int)entry.Score6,
            _ => null,
        }
        : null;

    private void OnClickOpenVotePanel()
    {
        if (ForceForceTable.Instance.find(force => force.CanChoose && force.Capital == target!.BaseCityData!.ID) != null)
            Tip.Say("LOC_UI_CHAT_TIPS_CAPITAL_NOT_OCCUPY");
        else
            VotePanel.Open(target!, Votes(target!) ?? 0);
    }

    private void OnClickStart()
    {
        if (isChoosingStart)
            MenuManager.Instance.showPage(Const.Menu.PAGE_DECLARE_WAR, new MenuHelper.DataWrapper<int, int, bool>(target!.BaseCityData!.ID, start!.BaseCityData!.ID, true));
        else if (!Util.IsCapitalShowChat(target!))
            SelectStartCity();
    }
}
