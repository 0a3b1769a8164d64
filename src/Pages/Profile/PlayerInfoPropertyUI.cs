/*
 * Fills a RulerSheet and the merit labels from the Player state. Preparing the page draws
 * everything once and asks the server for what may be missing, namely the guild and the guild
 * contribution. After that, the events hooked up in Follow redraw either the hero list or all the
 * other values. Coming back from another page prepares everything again.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Pages.Profile;

/// <summary>
/// The player's own profile. Also shows their merits, such as contribution, reputation and arena medals, with buttons that explain how to earn more.
/// </summary>
public sealed class PlayerInfoPropertyUI : PopupPage
{
    private const uint LegionMerit = USER_ATTR.SVR_FOREVER_GUILD_CONTRIBUTE;
    private const int ArenaMedals = 100003;

    public Node CloseBtn;
    public RulerSheet Sheet;
    public ProgressBar PlayerExp;
    public Label PlayerExpLabel;
    public Label ContributionLabel;
    public Label ReputationLabel;
    public Label ExploitLabel;
    public Label LegionContributionLabel;
    public Label PvpMedalLabel;
    public Label PvpRankLabel;
    public Button ContributionBtn;
    public Button WorldWarUIBtn;
    public Button PrestigeBtn;
    public Button PVPBtn;
    public Button LegionDonateBtn;

    /// <summary>For scripts: called when the page has opened.</summary>
    public Action? OnEnterPlayerInfoPropertyUI { get; set; }

    /// <summary>For scripts: called when the player has closed the page.</summary>
    public Action? OnClickCloseCallback { get; set; }

    protected override void _init_()
    {
        LeaveBy(CloseBtn);
        LeadToWays(ContributionBtn, 5, SourceItemType.CONTRIBUTION, AwardItemType.CONTRIBUTION);
        LeadToWays(WorldWarUIBtn, 6, SourceItemType.WARWORK, AwardItemType.EXPLOIT);
        LeadToWays(PrestigeBtn, 7, SourceItemType.POPULARITY, AwardItemType.REPUTATION);
        LeadToWays(PVPBtn, ArenaMedals, SourceItemType.USER_ATTR, AwardItemType.USER_ATTR);
        LeadToWays(LegionDonateBtn, 9, SourceItemType.LEGION_CONTRIBUTION, AwardItemType.USER_ATTR);

        static void LeadToWays(Button button, int sourceId, SourceItemType source, AwardItemType stock) =>
            button.Click.Set(() => MenuHelper.ShowGetWayMessageBoxUI(sourceId, source, varType: stock));
    }

    protected override void _prepare_()
    {
        // Shows the text for no guild until the reply arrives. This must come before the request,
        // or it could overwrite the answer. A reply without GuildInfo gives the same text.
        Sheet.ShowLegion(null);
        OwnGuild.Ask(this, reply => Sheet.ShowLegion(reply.GuildInfo?.GuildName));
        UpdatePlayerInfo();
        RefreshHeroList();
        // Requested only if the attribute isn't held yet. The label is filled in later, when
        // OnAttributeChanged triggers UpdatePlayerInfo.
        if (!Player.PlayerAttributeData.HasUserAttr(LegionMerit))
            NetHelper.reqGetUserAttr(LegionMerit);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnHeroesChanged, RefreshHeroList);
        on.Hear(
            [
                Player.OnPlayerExpChanged, Player.OnPlayerLevelChanged, Player.OnContributionChanged, Player.OnReputationChanged, Player.OnExploitChanged,
                Player.OnRankChanged, Player.OnTitleChanged, Player.OnCampCityChanged, Player.PlayerAttributeData.OnAttributeChanged,
            ],
            UpdatePlayerInfo);
    }

    protected override void _showEnd() => OnEnterPlayerInfoPropertyUI?.Invoke();

    protected override void _restore(ActionResult ended)
    {
        _prepare_();
        base._restore(ended);
    }

    /// <summary>
    /// The callback runs after the base class has handled leaving, so a script that opens something
    /// else doesn't do so ahead of that step.
    /// </summary>
    protected override void Leave()
    {
        base.Leave();
        OnClickCloseCallback?.Invoke();
    }

    private void UpdatePlayerInfo()
    {
        Sheet.Show(Player.PlayerName, Player.PlayerId, Player.PlayerIcon, Player.PlayerLevel);
        Sheet.ShowStanding(Player.ForceId, Player.CampCityId, Player.RankId, Player.TitleId);
        // The requirement is stored in the row of the next level, so it is null when the table has
        // no such row.
        var need = PlayerLevelUpTable.Instance.findByLevel(Player.PlayerLevel + 1)?.Exp;
        PlayerExpLabel.Text = need == null ? "0/1" : $"{Player.PlayerExp}/{need}";
        // The division binds tighter than ??, so a null requirement makes the whole quotient null
        // and the bar full. With 50 of 200 points the value is 0.25.
        PlayerExp.Value = (float)Player.PlayerExp / need ?? 1;
        ContributionLabel.Text = Util.GetNumber(Player.Contribution);
        ReputationLabel.Text = Util.GetNumber(Player.Reputation);
        ExploitLabel.Text = Util.GetNumber(Player.Exploit);
        PvpMedalLabel.Text = Util.GetNumber(Player.PvpMedal);
        LegionContributionLabel.Text = Util.GetNumber(Player.PlayerAttributeData.GetUserAttrValue(LegionMerit));

        var brackets = PvpRankAwardTable.Instance;
        // Rank 0 counts as unranked, and so does any rank from the last bracket's second value
        // upwards. If that value were 1000, rank 999 would appear as a number and rank 1000 as the
        // unranked text.
        var isRanked = Player.PvpRank != 0 && Player.PvpRank < brackets.row(brackets.NumRows - 1).Rank[1];
        PvpRankLabel.Text = isRanked ? $"{Player.PvpRank}" : Util._T("LOC_UI_RANK_LIST_NOTRANKLIST");
    }

    /// <summary>
    /// Sorting comes first because DistinctBy keeps the first hero of each class. Of two heroes of
    /// one class with power 900 and 700, only the one with 900 remains.
    /// </summary>
    private void RefreshHeroList() =>
        Sheet.ShowHeroes(Player.Heroes.OrderByDescending(static hero => hero.GetCurrentPower()).DistinctBy(static hero => hero.BaseHeroData.Class), areOwn: true);
}
