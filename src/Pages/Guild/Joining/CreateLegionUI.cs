/*
 * Checks whether the player may found a guild, sends the request and tells the page that opened
 * this panel. Open stores the callback, ShowConditions displays level, rank and price, and Found
 * tests the name and the same conditions again before it asks the server. IsFounding is shared
 * with GuildCreatePanelUI, which reads it to decide whether its own handler or the callback opens
 * the new guild's page.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>Lets the player found a guild. Shows the conditions and the price, and asks for a name.</summary>
public sealed class CreateLegionUI : SubPanel
{
    /// <summary>
    /// Limits the attempts in DrawName, so that the loop ends even if the tables yield no name that
    /// fits.
    /// </summary>
    private const int Draws = 50;

    public Node ColliderBox;
    public Button CloseButton;
    public Button CreateLegionButton;
    public Button RandomButton;
    public Label ConditionPlayerLevel;
    public Sprite ConditionPlayerLevelCheck;
    public Label ConditionTitle;
    public Sprite ConditionTitleCheck;
    public Label ConditionCostGoal;
    public InputField GuildName;

    private Action? founded;

    /// <summary>True once the player has sent the request to found a guild. False again if the server refuses.</summary>
    public bool IsFounding { get; private set; }

    /// <summary>
    /// The level, the rank and the price all come from the first row of the table.
    /// </summary>
    private static GuildCommonData Rules => GuildCommonTable.Instance.row(0);

    private static bool IsLevelMet => Player.PlayerLevel >= Rules.CreatePlayerLevel;

    private static bool IsRankMet => Player.RankId >= Rules.CreatePlayerRank;

    /// <summary>
    /// Both kinds of special money count together: with a price of 500, 300 of one and 200 of the
    /// other are enough.
    /// </summary>
    private static bool IsAffordable => Player.SpecialMoney + Player.BindSpecialMoney >= Rules.CreateCost;

    public void Open(Action whenFounded)
    {
        founded = whenFounded;
        Node.Active = true;
    }

    /// <summary>
    /// Also resets IsFounding, so that GuildCreatePanelUI, which calls this whenever it prepares,
    /// starts without the flag of an earlier founding.
    /// </summary>
    public void Close()
    {
        Node.Active = false;
        GuildName.Value = "";
        IsFounding = false;
    }

    protected override void OnWake()
    {
        Events.Of(ColliderBox).Click.Set(Close);
        CloseButton.Click.Set(Close);
        CreateLegionButton.Click.Set(Found);
        GuildName.Limit = NameRules.MostOfGuild;
        RandomButton.Click.Set(() => GuildName.Suggest(DrawName()));
    }

    protected override void Follow(Following on) => on.Show(ShowConditions);

    private void ShowConditions()
    {
        Mark(ConditionPlayerLevel, ConditionPlayerLevelCheck, IsLevelMet, Util.Fill("LOC_GUILD_CREATELEVELCONFINE", Rules.CreatePlayerLevel));
        Mark(ConditionTitle, ConditionTitleCheck, IsRankMet, Util.Fill("LOC_GUILD_CREATEPANEL_RANKQUEST", Util.sGetRankName((uint)Rules.CreatePlayerRank)));
        ConditionCostGoal.Text = $"{Rules.CreateCost}";
        ConditionCostGoal.Color = IsAffordable ? Color.White : Verdict.BadColor;
    }

    private static void Mark(Label text, Sprite check, bool isMet, string condition)
    {
        text.Text = condition;
        text.Color = Verdict.ColorOf(isMet);
        check.Node.Active = isMet;
    }

    /// <summary>Returns a random name that isn't too long.</summary>
    private static string DrawName()
    {
        var name = "";
        // Draws again while the name is empty or too long. The pattern after "is" covers both
        // cases, so the limit on attempts applies to both.
        for (var i = 0; i < Draws && name.Length is 0 or > NameRules.MostOfGuild; i++)
            name = Util._T(PlayerNameFirstTable.Instance.random().Name) + Util._T(PlayerNameSecondTable.Instance.random().Name) + Util._T(PlayerNameLastTable.Instance.random().Name);
        // The last draw can still be too long; then the suggestion is empty rather than cut off.
        return name.Length > NameRules.MostOfGuild ? "" : name;
    }

    private void Found()
    {
        // Trimmed first, so that a name of only spaces counts as empty and outer spaces neither
        // use up the limit nor reach the server.
        var name = GuildName.Value.Trim();
        if (Util.IsFilterShowChat(name))
            return;
        if (WhyNot(name) is { } fault)
        {
            MenuHelper.ShowMessageBoxPage(Util._T(fault));
            return;
        }

        // Tested apart from WhyNot because a lack of money opens a different box, one for the
        // currency.
        if (!IsAffordable)
        {
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(CurrencyType.GOLD);
            return;
        }

        // Set before sending, so that GuildCreatePanelUI ignores news of the new guild while the
        // reply is pending.
        IsFounding = true;
        this.Ask(MessageId.CSCreateGuildReq, new CSCreateGuildReq { Name = name }, (SCCreateGuildAck reply) =>
        {
            Player.GuildId = reply.GuildId;
            // Hides the panel without calling Close, which would reset IsFounding and let
            // GuildCreatePanelUI enter the guild a second time.
            Node.Active = false;
            founded?.Invoke();
        }, _ => IsFounding = false);
    }

    /// <summary>
    /// Returns the text key of the first fault, in the order name, level, rank, or null if there is
    /// none. The price isn't tested here.
    /// </summary>
    private static string? WhyNot(string name)
    {
        if (name.Length == 0)
            return "LOC_UI_FONT_SANS_CREATE_LEGION_NAME_TIP";
        if (name.Length > NameRules.MostOfGuild)
            return "LOC_GUILD_CREATEPANEL_NAMETOOLONG";
        if (!IsLevelMet)
            return "LOC_UI_FONT_SANS_CREATE_LEGION_NO_ENOUGH_PLAYERLEVEL";
        return IsRankMet ? null : "LOC_UI_FONT_SANS_CREATE_LEGION_NO_ENOUGH_TITLE";
    }
}
