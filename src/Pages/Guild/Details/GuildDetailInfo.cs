/*
 * Draws the guild's state from Guild.LegionGuildInfo and the player's own member data, with level
 * limits taken from the rules table. _prepare_ draws the tab when it opens, and Follow draws it
 * again when the guild's data changes. Draw hands the work to smaller Show methods, each for one
 * area. Wars are drawn separately by ShowWars, and the red dot and number of the cities by
 * ShowYields, because these also change through events of their own.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Guild;

/// <summary>The first tab of the player's guild: its state, its benefits for the player, and buttons for everything that members can do.</summary>
public sealed class GuildDetailInfo : GuildTab
{
    /// <summary>
    /// Length of one phase; a full blink lasts twice as long, 1 second.
    /// </summary>
    private const double BlinkSeconds = 0.5;

    private static readonly Color blinkBright = Color.Parse("19D61A");
    private static readonly Color blinkDark = Color.Parse("09580A");

    public GuildTicker Ticker;
    public Button NewsButton;

    public Label LegionName;
    public Label LegionHeadName;
    public Label LegionPeopleNum;
    public Label LegionCamp;
    public Sprite ForceSeal;
    public Label LegionLevel;
    public Label GuildCity;
    public Label MyContribution;
    public Label GuildActive;

    /// <summary>Blinks when the guild's members have been active enough for the guild to reach its next level.</summary>
    public Label LevelUpReady;

    public Button GuildUpdate;
    public Button MemberButton;

    /// <summary>Shown while the guild's level is too low for votes. Otherwise <see cref="NoBanVote"/> is shown.</summary>
    public Node BanVote;
    public Label BanVoteLabel;
    public Node NoBanVote;
    public Label SummonsUILabel;
    public ProgressBar SummonsBar;

    public Label PosterText;
    public Button EditBtn;
    public GuildTextEditor EditPanel;

    public UIBetterWrapContent WorldWarWrapContent;
    public Node NoWar;
    public Button SetWar;
    public Button WorldWarInfo;

    public GuildSalaryBox SalaryBox;
    public GuildEntry Donations;
    public GuildShopEntry Shop;
    public GuildEntry Cities;

    public Label ProvisionsLabel;
    public Label NormalMoney;
    public Label GoldLabel;
    public Label WoodLabel;
    public Label StoneLabel;
    public Label IronLabel;

    /// <summary>
    /// Null if the effect couldn't be created, hence the null checks where it is used. It stays
    /// hidden until _prepare_ finds that the guild is new.
    /// </summary>
    private SfxAboveUI? createEffect;

    private static GuildCommonData Rules => GuildCommonTable.Instance.row(0);

    /// <summary>
    /// Read from the current guild data at each use, so a redraw after a level change applies the
    /// new limits at once.
    /// </summary>
    private static int Level => Guild.LegionGuildInfo.legionLevel;

    protected override void _init_()
    {
        createEffect = WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_GUILD_CREATE, Node);
        createEffect?.Node.Active = false;
        NewsButton.Click.Set(static () => MenuManager.Instance.showPage(PAGE_GUILD_NEWS));
        GuildUpdate.Click.Set(static () => MenuManager.Instance.showPage(PAGE_GUILD_LEVELUP));
        // Does nothing if no GuildMyInfo is shown, since that page owns the tabs.
        MemberButton.Click.Set(static () => GuildMyInfo.Shown?.OpenTab(LegionType.Legion_MemberList));
        EditBtn.Click.Set(EditPanel.Open);
        Door.Lead(SetWar, PAGE_DECLARE_WORLD_WAR);
        Door.To(WorldWarInfo, PAGE_WORLD_WAR_LIST, static () =>
        {
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_CLOSE);
            MenuManager.Instance.showPage(PAGE_WORLD_WAR_LIST);
        });
        // The donation page gets the reply as its initial data, so it opens only after the guild
        // has been read.
        Donations.Open.Click.Set(() => ReadGuild(static reply => MenuManager.Instance.showPage(PAGE_GUILD_DONATE, reply)));
        Door.To(Cities.Open, PAGE_GUILD_CITY_LIST, static () =>
        {
            // Lock changes the entry's look and status but doesn't disable its button, so the
            // level has to be checked on the click as well.
            if (Level >= Rules.OcuppyLv)
                MenuManager.Instance.showPage(PAGE_GUILD_CITY_LIST);
        });
    }

    protected override void _prepare_()
    {
        // Only a boxed true counts as a new guild; null or any other data gives false.
        var isNew = InitialData is true;
        createEffect?.Node.Active = isNew;
        EditPanel.Close();
        Draw();
        // New entries are put at the front of the history, so the first one is the latest. An
        // empty history gives null.
        Ticker.Begin(Guild.LegionGuildInfo.historyList.FirstOrDefault());
        JoinAward.Claim(this, isNew);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_ON_RECIVE_GIVE_AWARD, Draw);
        on.Hear(Const.UIEvents.EVENT_GUILD_CITY_LIST_AWARD, ShowYields);
        on.Hear(Guild.OnUpdateMyLegionInfoChanged, Draw);
        on.Hear(Player.OnGuildHistoryAction, Ticker.Add);
        on.Hear(WorldData.Instance.OnWorldWarChanged, ShowWars);
        // Existing is checked for null because the manager may already be gone when the tab ends.
        on.AtEnd(static () => MenuManager.Existing?.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_GUILD_EFF));
        // Draw doesn't include the wars, so they need this first call; later changes arrive
        // through OnWorldWarChanged.
        ShowWars();
    }

    protected override void ShowAnew() => Draw();

    protected override void OnUpdate()
    {
        // The remainder runs from 0 to 1 second: at 12.3 it is 0.3 and the label is dark, at 12.7
        // it is 0.7 and the label is bright.
        if (LevelUpReady.Node.Active)
            LevelUpReady.Color = Time.RealNow % (2 * BlinkSeconds) < BlinkSeconds ? blinkDark : blinkBright;
    }

    private void Draw()
    {
        var guild = Guild.LegionGuildInfo;
        LegionName.Text = guild.legionName;
        LegionHeadName.Text = Util.GetNickName(guild.headName);
        LegionCamp.Text = ForceLook.Name(Player.ForceId);
        ForceSeal.SpriteName = ForceLook.Seal(Player.ForceId);
        LegionLevel.Text = Wording.Level(guild.legionLevel);
        GuildCity.Text = WorldCityCityTable.Instance.findById(guild.cityId) is { } city ? Util._T(city.LocName) : Util._T("LOC_UI_COMMON_NONE");
        MyContribution.Text = $"{Guild.MGuildMemberInfo.remainContribution}";
        PosterText.Text = Util._T(guild.announce);
        GuildUpdate.Node.Active = IsLeader;
        // Editing the notice depends on the privilege of the player's post, while the upgrade
        // button is for the leader only.
        EditBtn.Node.Active = Guild.GetPrivilegeByTitle(OwnPost, (int)GuildPrivilegeType.EnumGuildPrivilegeTypeAnnounce);
        ShowLevel(guild.totalContribution, guild.totalNum);
        ShowVote(guild.SummonsNum, guild.SummonsValue);
        ShowStores();
        SalaryBox.Show(guild, Guild.MGuildMemberInfo.SalaryDayCnt);
        Shop.Show(Level >= Rules.GuildShopLV);
        ShowCities();
        ShowDonations();
    }

    private void ShowLevel(int activity, int members)
    {
        var levels = GuildLevelDataTable.Instance;
        // Without a table row for the level, the number of members is shown without a maximum.
        LegionPeopleNum.Text = levels.find(static row => row.Level == Level) is { } now ? $"{members}/{now.MemberNumber}" : $"{members}";
        // The highest level has no next row. The activity then appears without a requirement, and
        // the label for a level-up stays hidden.
        var next = levels.find(static row => row.Level == Level + 1);
        GuildActive.Text = next == null ? $"{activity}" : $"{activity}/{next.ActivityRequire}";
        var isReady = next != null && activity > next.ActivityRequire;
        GuildActive.Color = isReady ? Verdict.GoodColor : Color.White;
        LevelUpReady.Node.Active = isReady;
    }

    private void ShowVote(int summons, int value)
    {
        NoBanVote.Active = Level >= Rules.VoteLvl;
        // Derived from NoBanVote, so exactly one of the two nodes is active.
        BanVote.Active = !NoBanVote.Active;
        BanVoteLabel.Text = Util.Fill("LOC_UI_GUILD_DETAIL_PANEL_BAN", Rules.VoteLvl);
        SummonsUILabel.Text = $"{summons}/{GuildLevelDataTable.Instance.find(static row => row.Level == Level)?.ComeCountMax}";
        // The cast comes first so that whole numbers keep their fraction: 30 of 120 gives 0.25,
        // not 0.
        SummonsBar.Value = (float)value / Rules.ComeAmountPerCount;
    }

    private void ShowCities()
    {
        Cities.Lock(Level >= Rules.OcuppyLv ? null : Util.Fill("LOC_GUILD_CITY_LIST_LOCK_INFO", Rules.OcuppyLv));
        // Below the required level, the status holds the reason for the lock, and the count
        // further down would overwrite it.
        if (Level < Rules.OcuppyLv)
            return;
        var held = WorldData.Instance.Cities.Values.Count(static city => Player.IsOwnGuild(city.Guild));
        Cities.Status.Text = Util.Fill("LOC_GUILD_CITIES_COUNT", held, GuildLevelDataTable.Instance.find(static row => row.Level == Level)?.CityNumber ?? 0);
    }

    /// <summary>Shows the guild's resources. Wood, stone and iron are always 0, since guilds don't have any.</summary>
    private void ShowStores()
    {
        WoodLabel.Text = StoneLabel.Text = IronLabel.Text = "0";
        foreach (var store in Guild.LegionGuildInfo.guildStoreList)
        {
            // Other kinds of resources have no label here; they give null, and the assignment
            // below skips them.
            var label = (EnumGuildContributeType)store.Type switch
            {
                EnumGuildContributeType.Food => ProvisionsLabel,
                EnumGuildContributeType.Coin => NormalMoney,
                EnumGuildContributeType.Gold => GoldLabel,
                _ => null,
            };
            label?.Text = Util.GetNumber(store.Val);
        }
    }

    /// <summary>
    /// Shows how many donations the player can still make today. If a kind of donation is missing in the server's list, the player hasn't used it
    /// today.
    /// </summary>
    private void ShowDonations()
    {
        var left = 0;
        foreach (var (kind, all) in new[]
        {
            (EnumGuildContributeType.Food, Rules.DonateProvisionsTimes), (EnumGuildContributeType.Coin, Rules.DonateNormalMoneyTimes),
            (EnumGuildContributeType.Gold, Rules.DonateSpecialMoneyTimes),
        })
        {
            // The nullable cast lets a missing entry fall back to the full allowance. With
            // allowances of 5, 3 and 2 and a list that holds only food with 1 left, the sum is 1 +
            // 3 + 2 = 6.
            left += (int?)Guild.MGuildMemberInfo.mGuildMemberConInfo.Find(entry => entry.Type == kind)?.RemainTimes ?? all;
        }

        Donations.Status.Text = left < 1 ? Util._T("LOC_UI_GUILDDETAILINFO_REACH_LIMIT") : Util.Fill("LOC_UI_GUILDDETAILINFO_CAN_DONATE_COUNT", left);
        UIUpdateTips.Instance.uiTipsGuild.UpdateIsDonate(() =>
        {
            // The callback can run after the tab has been destroyed, and its nodes must not be
            // touched then.
            if (IsDestroyed)
                return;
            Donations.RedPoint.Active = UIUpdateTips.Instance.uiTipsGuild.IsCanDonate;
            // The cities' dot and number come from the same tips object, so they are brought up to
            // date here too.
            ShowYields();
        });
    }

    private void ShowYields()
    {
        var yields = UIUpdateTips.Instance.uiTipsGuild;
        // An award alone isn't enough: the dot stays off while the guild's level keeps the city
        // list locked.
        Cities.RedPoint.Active = yields.IsOccupancyRankAward && Level >= Rules.OcuppyLv;
        // Count is optional in GuildEntry, so an entry without that label is skipped.
        Cities.Count?.Text = $"{yields.OccupancyNum}";
    }

    private void ShowWars()
    {
        // Leaves out wars with UID 0 and wars of other guilds. The copied list gives the count for
        // NoWar and the rows below.
        var wars = WorldData.Instance.WorldWars.Values.Where(static war => war.UID != 0 && Player.IsOwnGuild(war.GuildId)).ToList();
        NoWar.Active = wars.Count == 0;
        WorldWarWrapContent.Show(wars, static (GuildDetailWarItem row, LocalWorldWarData war) => row.InitItem(war));
    }
}
