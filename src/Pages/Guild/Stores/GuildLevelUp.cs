/*
 * Shows the guild's level beside the next one and requests the upgrade. UpdataData draws
 * everything from the shared guild data and the level table, and passes the next level's row to
 * ShowNext if there is one. After a successful upgrade the guild is read again first, since the
 * page would otherwise draw the old level.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>Compares the guild's current level with the next one, and shows the conditions for the upgrade.</summary>
public sealed class GuildLevelUp : GuildPage
{
    public Button CloseBtn;
    public Button LevelUpBtn;
    public Label NowLevelText;
    public Label NextLevelText;
    public Label ActiveText;
    public Label PersonNumberText;
    public Label CityNumberText;
    public Label NextActive;
    public Label NextPersonNumber;
    public Label NextCityNumber;
    public Label NeedMoney;
    public GuildLVUpConditionItem[] Conditions;

    /// <summary>Arrows from the current values to those of the next level.</summary>
    public Node[] GreenArrow;

    public Node NextThings;
    public Node MaxLevel;

    /// <summary>
    /// Coins in the guild's treasury, not the player's own; 0 if the guild has no coin store yet.
    /// </summary>
    private static long Coins => Guild.LegionGuildInfo.guildStoreList.Find(static store => store.Type == (int)EnumGuildContributeType.Coin)?.Val ?? 0;

    protected override void _init_()
    {
        LeaveBy(CloseBtn.Node);
        // Three steps in order: the server accepts the upgrade, ReadGuild fetches the guild, and
        // only then the message appears and the page is redrawn. A refusal of the upgrade goes to
        // ShowRefusal.
        LevelUpBtn.Click.Set(() => this.AskWithoutErrorBox(MessageId.CSGuildLevelUpReq, null, (SCGuildLevelUpAck _) => ReadGuild(_ =>
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_GUILD_LEVELUP_LEVELUPSUCCESS"));
            UpdataData();
        }), ShowRefusal));
    }

    protected override void _prepare_() => UpdataData();

    protected override void Leave() => LeaveAfterReading();

    /// <summary>
    /// The two shortages that the page lists as conditions have their own texts; other errors use
    /// the general text for their code.
    /// </summary>
    private static void ShowRefusal(ErrorCode error) => MenuHelper.ShowMessageBoxPage(error switch
    {
        ErrorCode.GuildTotalContributeNotEnough => Util._T("LOC_GUILD_LEVELUP_ACTIVE_NOTENOUGH"),
        ErrorCode.ContributeGuildResNotEnough => Util._T("LOC_GUILD_LEVELUP_SOURCELACK"),
        _ => Const.GetErrorCodeLoc((int)error),
    });

    private void UpdataData()
    {
        var level = Guild.LegionGuildInfo.legionLevel;
        // Without a row for the current level there is nothing to compare, so the labels stay as
        // they were.
        if (GuildLevelDataTable.Instance.find(row => row.Level == level) is not { } now)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_GUILD_LEVELUP_LEVELERROR"));
            return;
        }

        // Null means that the highest level is reached. If the table ends at level 10, a guild at
        // level 10 finds no row 11.
        var next = GuildLevelDataTable.Instance.find(row => row.Level == level + 1);
        ActiveText.Text = Util.Fill("LOC_GUILD_LEVELUP_ACTIVENUMBERMAX", now.ActivityLimit);
        PersonNumberText.Text = Util.Fill("LOC_GUILD_LEVELUP_PERSONNUMBERMAX", now.MemberNumber);
        CityNumberText.Text = Util.Fill("LOC_UI_GUILDLEVELUP_CAN_OCCUPY_CITY_COUNT", now.CityNumber);
        NowLevelText.Text = Wording.Level(level);
        foreach (var arrow in GreenArrow)
            arrow.Active = next != null;
        NextThings.Active = next != null;
        MaxLevel.Active = next == null;
        // Depends only on whether a next level exists. Unmet conditions don't change the button;
        // the server's refusal then explains them.
        LevelUpBtn.LooksDisabled = next == null;
        if (next == null)
            NextActive.Text = NextPersonNumber.Text = NextCityNumber.Text = NextLevelText.Text = Util._T("LOC_GUILD_LEVELUP_LEVELMAX");
        else
            ShowNext(next);
    }

    private void ShowNext(GuildLevelDataData next)
    {
        NextActive.Text = $"{next.ActivityLimit}";
        NextPersonNumber.Text = $"{next.MemberNumber}";
        NextCityNumber.Text = $"{next.CityNumber}";
        NextLevelText.Text = Wording.Level(next.Level);
        // Having exactly the required value is enough: 5000 coins meet a cost of 5000. The same
        // holds for the activity below.
        var isAffordable = Coins >= next.LevelUpCost;
        var isActiveEnough = Guild.LegionGuildInfo.totalContribution >= next.ActivityRequire;
        var cost = Util.GetNumber(next.LevelUpCost);
        NeedMoney.Text = cost;
        NeedMoney.Color = isAffordable ? Color.White : Verdict.BadColor;
        // Conditions needs at least two rows: the first is for coins, the second for activity.
        Conditions[0].Show(Util.Fill("LOC_GUILD_LEVELUP_NEEDCOIN", cost), isAffordable);
        Conditions[1].Show(Util.Fill("LOC_GUILD_LEVELUP_NEEDACTIVE", next.ActivityRequire), isActiveEnough);
    }
}
