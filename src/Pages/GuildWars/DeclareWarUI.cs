/*
 * Shows the target and the starting city of a planned war and sends the declaration to the server.
 * The page keeps only the two ids and looks the cities up again whenever it needs them, so each
 * redraw shows the current data. A click on DeclareLight starts a chain: the current stage must
 * allow the target's level, the server must confirm that the player leads the guild, the player
 * must agree, and a road must lead to the target. Only then does DeclareWar send the request. If a
 * check fails, the chain ends there and the page stays open.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Sieges;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.GuildWars;

/// <summary>The last page before a declaration of war. Shows the target and the city from which the army marches.</summary>
/// <remarks> The page's data contains the id of the target, the id of the city from which the army marches, and whether this city is fixed. If it
/// isn't fixed, the player can choose another city to march from. </remarks>
public sealed class DeclareWarUI : PopupPage
{
    private const int WORLD_WAR_START_HOUR = 20;
    private const int WORLD_WAR_DURATION = 3600;
    private const int BetweenCities = 1;

    public Node ColliderObject;
    public Node CloseButton;
    public Label TargetName;
    public Label TargetForce;
    public Label TargetGovernor;
    public Label TargetLevel;
    public Label TargetDefence;
    public Label TargetGuildName;
    public Label TargetSoldiers;
    public Label TargetProvisions;
    public Image MyGovernor;
    public Node MyGovernorEmpty;
    public Label MyGovernorName;
    public Node StartCityEmpty;
    public Label StartCityName;
    public Button ChooseStartCityButton;
    public ProgressBar StartCitySoldiers;
    public ProgressBar StartCityProvisions;
    public Label StartCitySoldiersLabel;
    public Label StartCityProvisionsLabel;

    /// <summary>
    /// The disabled button for declaring war. It replaces <see cref="DeclareLight"/> until the player has selected the city from which the army
    /// marches.
    /// </summary>
    public Node DeclareDark;

    public Button DeclareLight;

    private int targetId;
    /// <summary>
    /// The value is 0 or less as long as no starting city is chosen. Find then returns null, and
    /// UpdateStartCity shows the empty state.
    /// </summary>
    private int startId;

    private LocalCityData? Target => Find(targetId);

    private LocalCityData? Start => Find(startId);

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton);
        ChooseStartCityButton.Click.Set(() => MenuManager.Instance.showPage(Const.Menu.PAGE_DECLARE_WAR_CHOOSE, startId));
        DeclareLight.Click.Set(OnClickDeclareLight);
    }

    protected override void _prepare_()
    {
        // The items are the target's id, the starting city's id and whether the starting city is
        // fixed. A fixed city hides the button for choosing another.
        var wish = (MenuHelper.DataWrapper<int, int, bool>)InitialData!;
        targetId = wish.Item1;
        startId = wish.Item2;
        ChooseStartCityButton.Node.Active = !wish.Item3;
    }

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_DECLARE_WAR_CHOOSE, (MenuHelper.IntArgs choice) =>
        {
            // The choice comes from DeclareWarChooseUI. Only the starting city has to be redrawn,
            // as the target stays the same.
            startId = choice.Value;
            UpdateStartCity();
        });
        // City data can be missing when the page opens. The update methods then leave early, and
        // this event draws the page again when cities change.
        on.Hear(WorldData.Instance.OnCityChanged, Update);
        Update();
    }

    private static LocalCityData? Find(int city) => city > 0 ? WorldData.Instance.GetCity(city, ignoreTime: true, isReq: true) : null;

    private void Update()
    {
        UpdateTargetCity();
        UpdateStartCity();
    }

    private void UpdateTargetCity()
    {
        if (Target is not { } city)
            return;
        // The city level's row gives the full defence. Without such a row, the current value
        // serves as the maximum, so the label shows, for example, 800/800.
        var most = WorldCityLevelDataTable.Instance.find(row => row.Level == city.Level)?.DurabilityMax ?? city.Durability;
        TargetName.Text = Util.CityName(targetId);
        TargetGovernor.Text = GuildDeclareCityInfo.LeaderOf(city);
        TargetLevel.Text = $"{city.Level}";
        TargetForce.Text = ForceForceTable.Instance.findById(city.Force) is { } force ? Util._T(force.Name) : Util._T("LOC_UI_COMMON_NONE");
        TargetDefence.Text = $"{Util.GetNumber(city.Durability)}/{Util.GetNumber(most)}";
        TargetGuildName.Text = city.Guild != 0 ? city.GuildName : Util._T("LOC_UI_COMMON_NONE");
        TargetSoldiers.Text = Util.GetNumber(city.Reserve);
        TargetProvisions.Text = Util.GetNumber(city.Provisions);
    }

    private void UpdateStartCity()
    {
        var city = Start;
        var price = city == null ? null : WarPrice.Of(city);
        // A city is chosen, but its price isn't known. The page keeps what it shows instead of
        // claiming that no city is chosen.
        if (city != null && price == null)
            return;
        MyGovernorEmpty.Active = city == null;
        StartCityEmpty.Active = city == null;
        DeclareDark.Active = city == null;
        MyGovernor.Node.Active = city != null;
        MyGovernorName.Node.Active = city != null;
        StartCityName.Node.Active = city != null;
        DeclareLight.Node.Active = city != null;
        if (city == null)
        {
            // Without a city, both bars show 0 against the needs that CityStores gives for no
            // city.
            var need = CityStores.Of(null);
            Show(StartCitySoldiers, StartCitySoldiersLabel, 0, need.NeedSoldiersMax);
            Show(StartCityProvisions, StartCityProvisionsLabel, 0, need.NeedProvisionsMax);
            return;
        }

        MyGovernor.Texture = ResourceManager.getHeroIconByClass(city.Governor);
        MyGovernorName.Text = GuildDeclareCityInfo.LeaderOf(city);
        StartCityName.Text = Util.CityName(startId);
        Show(StartCitySoldiers, StartCitySoldiersLabel, city.Reserve, price!.WorldWarSoldierCost);
        Show(StartCityProvisions, StartCityProvisionsLabel, city.Provisions, price.WorldWarProvisionsCost);
    }

    private static void Show(ProgressBar bar, Label label, int held, int needed)
    {
        // With 3000 held and 4000 needed, the bar stands at 0.75; with 5000 held, it stops at 1.
        // The cast to float prevents an integer division, which would give 0 for each unfilled
        // bar. If nothing is needed, the bar is full.
        bar.Value = needed > 0 ? Math.Min(1, (float)held / needed) : 1;
        label.Text = $"{Verdict.Mark(held >= needed)}{Util.GetNumber(held)}/{Util.GetNumber(needed)}[-]";
    }

    private void OnClickDeclareLight()
    {
        if (Target is not { } city)
            return;
        // The stage arrives in a callback. If Visit has changed by then, the answer belongs to an
        // earlier visit and is dropped.
        var visit = Visit;
        TheWorldTrendHelper.GetCurrentStage(stage =>
        {
            if (visit != Visit)
                return;
            // This is the highest city level that the player's country may attack in this stage.
            // If it is 3, a city of level 3 passes, while one of level 4 leads to the message
            // below.
            var most = TheWorldTrendHelper.GetCurrentStageDeclareWarCityMaxLv(Player.ForceId, stage);
            if (most >= city.Level)
            {
                this.Ask(MessageId.CSGetIsGuildLeader, null, (SCGetIsGuildLeader reply) => Confirm(reply.IsGuildLeader));
            }
            else
            {
                MenuHelper.ShowChatTooFastIndicator(Util.Fill(
                    "LOC_UI_HOTFIX_DECLAREWAR_DECLARE_WAR_PROMPT", most,
                    Util._T(TheWorldTrendHelper.GetRightValueByType(Player.ForceId, city.Level, TheWorldTrendHelper.CityLevelRight))));
            }
        });
    }

    private void Confirm(bool isLeader)
    {
        if (!isLeader)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_DECLAREWARUI_START_WORLD_WAR_NEED_GUILD_HEADER"));
            return;
        }

        // The cities are looked up again, because their data may have changed while the answers
        // were on their way. The force's row is needed for its name in the question.
        if (Target is not { } target || Start == null || ForceForceTable.Instance.findById(target.Force) is not { } force)
            return;
        MenuHelper.Confirm(
            Util.Fill("LOC_UI_DECLAREWARUI_START_WORLD_WAR_ASK", Util.CityName(startId), Util._T(force.Name), Util.CityName(targetId)), () =>
            {
                DeclareWar(target);
                // GuildCityListUI hears this event and asks for its data again.
                MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_DECLARE_CLOSE);
            });
    }

    private void DeclareWar(LocalCityData target)
    {
        // Without a road there is no value for Path, so the player gets a message and no request
        // is sent.
        if (LastRoad() is not { } last)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_DECLAREWARUI_ONLY_CAN_DECLARD_WAR_TO_NEARBY_CITY"));
            return;
        }

        // City1 is the attacker and City2 the target. Path is the last road of the march, and
        // Percent names the end of it at which the target lies: 0 if the road starts at the
        // target's waypoint, otherwise 1.
        var war = new ReqAddWorldWarPrepare
        {
            Force1 = (uint)Player.ForceId,
            Force2 = (uint)target.Force,
            City1 = (uint)startId,
            City2 = (uint)targetId,
            Type = BetweenCities,
            Path = (uint)last.ID,
            Percent = last.StartPoint == target.BaseCityData!.Waypoint ? 0 : 1,
            Time = (uint)Util.GetLeftTime(Util.NextStartOf(WORLD_WAR_START_HOUR)),
            Length = WORLD_WAR_DURATION,
        };
        // The page closes only after the server has answered the request, so until then the player
        // still sees both cities.
        this.Ask(MessageId.ReqAddWorldWarPrepare, war, () =>
        {
            Audio.Play(Const.SoundEffect.DECLARE_WAR_SUCCEED);
            Leave();
            MenuHelper.ShowMessageBoxInTurn(Util._T("LOC_UI_DECLAREWARUI_DECLARD_WAR_SICCESS"));
        });
    }

    /// <summary>Returns the road on which the army arrives at the target; null if the target can't be reached.</summary>
    private WorldPathPathData? LastRoad()
    {
        // The pattern needs a path of at least two waypoints and takes the last two. The path 4,
        // 7, 9 gives 7 as before and 9 as end, and so the road between them. A shorter path, a
        // missing city row or a missing path manager gives null.
        var cities = WorldCityCityTable.Instance;
        return cities.findById(startId) is { } from && cities.findById(targetId) is { } to
            && WorldPathManager.Instance?.GeneratePathWaypointToWaypoint(from.Waypoint, to.Waypoint) is [.., var before, var end]
            ? WorldPathPathTable.Instance.findByWaypoint(end, before)
            : null;
    }
}
