/*
 * Lists the cities of the player's country with the guild's war preparation and the yields of its
 * cities. Two server answers feed the list: Show stores the war preparation and sorts the cities,
 * while the other answer replaces the collection times in yields. Both end in Fill, so they can
 * arrive in either order. From the rows, the player can travel to a city or collect its yield, and
 * the buttons of the page lead to declaring a war or giving up a city.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.GuildWars;

/// <summary>Shows from which cities the player's guild can declare a war.</summary>
public sealed class GuildCityListUI : PopupPage
{
    private const int HelpIdWorldWarPrepareNode = 1016;

    /// <summary>Pages that would cover the world map. They are closed when the player travels to a city.</summary>
    private static readonly string[] covers =
        [PAGE_GUILD_MY_INFO, PAGE_GUILD_DETAIL_INFO, PAGE_GUILD_CITY_LIST, PAGE_TAVERN_FEAST_UI, PAGE_CITY_STREET_TAVERN_FEAST, PAGE_CITY_STREET];

    public Node CloseButton;
    public Node ColliderObject;
    public Button DeclareWarBtn;
    public Button CityAbandom;
    public HelpButton HelpButton;
    public UIBetterWrapContent WorldWarPrepareWrapContent;
    public Label CityNumber;
    public Label WorldWarTokenNum;

    private List<LocalCityData> cities = [];
    private WarPreparation preparation = WarPreparation.None;
    /// <summary>
    /// Maps a city's id to the Unix time at which its yield was last collected. A city without an
    /// entry has no yield to show.
    /// </summary>
    private Dictionary<int, long> yields = [];

    private static IEnumerable<LocalCityData> Held => WorldData.Instance.Cities.Values.Where(IsHeld);

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        HelpButton.Id = HelpIdWorldWarPrepareNode;
        DeclareWarBtn.Click.Set(OnClickDeclareBtn);
        Door.Lead(CityAbandom, PAGE_GUILD_ABANDON);
    }

    /// <summary>
    /// The cities are listed before any answer has arrived, at first without war preparation.
    /// </summary>
    protected override void _prepare_() => Show(WarPreparation.None);

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_GUILD_DECLARE_CLOSE, Refresh);
        // The yield depends on the time, so the rows redraw it each second without asking the
        // server.
        on.Every(1, () =>
        {
            foreach (var item in WorldWarPrepareWrapContent.Items)
                item.trans.Get<GuildWorldWarPrepare>()!.ShowYield();
        });
        Refresh();
    }

    private static bool IsHeld(LocalCityData city) => Player.IsOwnGuild(city.Guild);

    private void Refresh()
    {
        var level = GuildLevelDataTable.Instance.find(static row => row.Level == Player.LGData.LegionGuildInfo.legionLevel);
        // The label compares the cities held with the number that the guild's level allows, such
        // as 2/5. Without a row for the level, the limit is 0.
        CityNumber.Text = $"{Held.Count()}/{level?.CityNumber ?? 0}";
        // Only the leader of a guild that holds a city can give one up.
        CityAbandom.Node.Active = Held.Any() && (int)Player.LGData.MGuildMemberInfo.guildTitle == GuildPosts.Leader;
        WarPreparation.Ask(this, Show);
        this.Ask(MessageId.CSGetOccupyCityInfo, null, (SCGetOccupyCityInfo reply) =>
        {
            yields = reply.Citys.ToDictionary(static city => (int)city.Id, static city => (long)city.Lastgettime);
            Fill();
        });
    }

    /// <summary>
    /// Shows the cities of the player's country. The cities that the player's guild holds come first. They are followed by those where the guild has
    /// earned the most points towards a declaration of war.
    /// </summary>
    private void Show(WarPreparation told)
    {
        preparation = told;
        // In descending order, true comes before false, which puts the guild's own cities first.
        // Cities with equal points are sorted by level. The filter on BaseCityData matters beyond
        // this list, because Fill and Tokens read the id without a check for null.
        cities =
        [
            .. WorldData.Instance.Cities.Values.Where(static city => city.Force == Player.ForceId && city.BaseCityData != null)
                .OrderByDescending(IsHeld).ThenByDescending(city => preparation.Value(city.BaseCityData!.ID)).ThenByDescending(static city => city.BaseCityData!.Level),
        ];
        // Tokens reads both preparation and cities, so both must be set before this line.
        WorldWarTokenNum.Text = $"{Tokens().Sum(static token => token.Num)}";
        Fill();
    }

    private void Fill() => WorldWarPrepareWrapContent.Show(cities, (GuildWorldWarPrepare row, LocalCityData city) =>
    {
        row.Show(city, preparation, yields.TryGetValue(city.BaseCityData!.ID, out var taken) ? taken : null);
        row.GotoCity.Click.Set(() => Travel(city.BaseCityData.ID));
        row.BoxButton.Click.Set(() => Collect(city.BaseCityData.ID));
    });

    /// <summary>
    /// Tokens count only for cities in the list. If the guild has prepared in cities 3, 5 and 8,
    /// but 5 isn't in the player's country, only 3 and 8 remain.
    /// </summary>
    private List<GuildWorldWarToken> Tokens() =>
        [.. preparation.Cities.Where(id => cities.Exists(city => city.BaseCityData!.ID == id)).Select(id => new GuildWorldWarToken(id, preparation.Tokens(id)))];

    private void OnClickDeclareBtn()
    {
        // The leader and the deputy can open the page, which receives the tokens. Other members
        // only get a tip.
        if ((int)Player.LGData.MGuildMemberInfo.guildTitle is GuildPosts.Leader or GuildPosts.Deputy)
            MenuManager.Instance.showPage(PAGE_GUILD_DECLAR_WAR, Tokens());
        else
            Tip.Say("LOC_UI_GUILDCITYLISTUI_ONLY_GUILD_HEADER");
    }

    private void Collect(int city) => this.Ask(MessageId.CSGetOccupyCityAward, new CSGetOccupyCityAward { Cityid = { (uint)city } }, () =>
    {
        // The collection time is set here after the server's answer, so the row starts counting
        // anew without another request for all cities.
        yields[city] = Util.UnixNow;
        Fill();
    }, told: static () => UIUpdateTips.Instance.uiTipsGuild.UpdateGuildCity(static () =>
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_CITY_LIST_AWARD);
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_GUILD_EFF);
    }));

    private static void Travel(int city) => MenuHelper.Confirm(Util.Fill("LOC_UI_GUILDCITYLISTUI_GO_TO_ASK", Util.CityName(city)), () =>
    {
        // The covering pages, including this one, are hidden before the journey starts, so that
        // they don't hide the map.
        foreach (var page in covers)
            MenuManager.Instance.hidePage(page);
        Util.GotoCity(city, null);
    });
}
