/*
 * Lays out the offices of a rank on cards and opens a popup with the details of a clicked one. It
 * draws from two fields: offices, the server's reply for the displayed rank, and application, the
 * office applied for. Both start with the data that the page is opened with. Choosing another
 * rank, a change of the player's office and the end of an election lead to AskRank, whose reply
 * replaces offices and redraws the cards. The popup reports back through UpdateApplyInfo after an
 * application and through ShowOutcome when its countdown ends.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Court;

/// <summary>
/// Shows the offices of one rank: civil offices on the left, military offices on the right, and in the middle an office that any number of players
/// can hold.
/// </summary>
public sealed class CityCityHallTitleTitlePanel : PopupPage
{
    public Button ReturnBtn;
    public RankStep[] Grades;
    public Node GradeLightEffect;
    public Grid WenCenterGrid;
    public Grid WuCenterGrid;
    public TitleTitlePanelTitle[] FirstTitleList;
    public TitleTitlePanelTitle[] SecondTitleList;

    /// <summary>The card of the unlimited office, which any number of players can hold.</summary>
    public TitleTitlePanelTitle TitlePanelTitleInfo;

    public Node OneTitleLine;
    public Node TwoTitleLine;
    public Label CurrentRank;
    public Label CurrentTitle;
    public Label CurrentApplyTitle;
    public CityCityHallTitleInfo TitleInfo;
    public Node TopWidget;
    public Node TitleListWidget;

    private RankTitleAck offices = new();
    private CurrentTitleInfoAck? application;

    private IEnumerable<TitleTitlePanelTitle> Limited => FirstTitleList.Concat(SecondTitleList);

    /// <summary>Updates the page after the player has applied for an office.</summary>
    public void UpdateApplyInfo(int titleId)
    {
        // Built here instead of fetched, so the marks change at once. After taking the unlimited
        // office no card in Limited matches, and all of their marks go out.
        application = new CurrentTitleInfoAck { Title = (uint)titleId };
        foreach (var card in Limited)
            card.SetSelectApplyActive(card.TitleId == titleId);
        ShowStanding();
    }

    /// <summary>Updates the page after an election.</summary>
    public void ShowOutcome() => AskApplication(reply =>
    {
        // Null if the request failed; the page then shows no application. It is stored before
        // AskRank, whose reply redraws the cards with it.
        application = reply;
        AskRank((int)offices.Rank);
    });

    protected override void _init_()
    {
        LeaveBy(ReturnBtn.Node);
        // Places start at 0, levels at 1.
        UIButtonName.LetChoose(Grades, place => ChooseRank(place + 1));
        foreach (var card in Limited.Append(TitlePanelTitleInfo))
            Events.Of(card).Click.Set(() => OpenOffice(card.TitleId));
        TitleInfo.Init(this);
    }

    /// <summary>
    /// Takes the record apart in the order of its parameters. The page can't be opened without an
    /// ApplyOfficeInfo.
    /// </summary>
    protected override void _prepare_() => (offices, application) = (ApplyOfficeInfo)InitialData!;

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnTitleChanged, () => AskRank((int)offices.Rank));
        // Keeps the popup from still being open when the page is shown again.
        on.AtEnd(TitleInfo.Hide);
        for (var i = 0; i < Grades.Length; i++)
            Grades[i].Show(i + 1);
        UpdateInfo();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_CITY_HALL_TITLE_TITLE_TOP_WIDGET, TopWidget);
        this.ShowGuide(DATA_CITY_HALL_TITLE_TITLE_TITLE_LIST_WIDGET, TitleListWidget);
        this.ShowGuide(DATA_CITY_HALL_TITLE_TITLE_ELECTION_BTN, TitleInfo.ApplyButton);
        this.TellGuide(EVENT_CITY_CITY_HALL_TITLE_TITLE_SHOW_END);
    }

    protected override void Leave()
    {
        // Going back closes the popup first and leaves the page only when the popup is closed.
        if (TitleInfo.Node.Active)
            TitleInfo.Close();
        else
            Return();
    }

    /// <summary>
    /// Asks again because the application may have changed on this page. If that fails, the rank
    /// page receives null and shows the held office.
    /// </summary>
    private void Return() => AskApplication(static reply => MenuHelper.SwitchCityHall(Const.Menu.PAGE_CITY_CITY_HALL_TITLE_RANK, reply));

    private void AskApplication(Action<CurrentTitleInfoAck?> use) =>
        this.AskWithoutErrorBox<CurrentTitleInfoAck>(MessageId.ReqCurrentTitleInfo, null, use, _ => use(null));

    private void ChooseRank(int level)
    {
        // Skips the rank already displayed and levels that the table doesn't have.
        if (level != offices.Rank && TitleRankTable.Instance.findByLevel(level) != null)
            AskRank(level);
    }

    private void AskRank(int level) => this.Ask(MessageId.ReqRankTitle, new ReqRankTitle { Rank = (uint)level }, (RankTitleAck reply) =>
    {
        offices = reply;
        UpdateInfo();
    });

    /// <summary>
    /// The tutorial hears of the click on success and on refusal, so it isn't left waiting, but of
    /// the opened popup only on success.
    /// </summary>
    private void OpenOffice(int titleId) => this.Ask(MessageId.ReqTitleInfo, new ReqTitleInfo { Title = (uint)titleId }, (TitleInfoAck reply) =>
    {
        this.TellGuide(EVENT_CITY_CITY_HALL_TITLE_TITLE_CLICK_TITLE_BTN);
        TitleInfo.Show(reply);
        this.TellGuide(EVENT_CITY_CITY_HALL_TITLE_TITLE_INFO_PANEL_SHOW_END);
    }, _ => this.TellGuide(EVENT_CITY_CITY_HALL_TITLE_TITLE_CLICK_TITLE_BTN));

    private void ShowStanding()
    {
        CurrentRank.Text = Util.sGetRankName((uint)Player.RankId);
        CurrentTitle.Text = Util.sGetTitleName((uint)Player.TitleId);

        // If the player hasn't applied for an office, the server sends the player's current office instead. Don't show the current office as an
        // application.
        var wanted = application?.Title == Player.TitleId ? null : TitleTitleTable.Instance.findById((int)(application?.Title ?? 0));
        CurrentApplyTitle.Text = Util._T(wanted?.TitleName ?? "LOC_ERROR_CODE_CURRENT_ELECTION_EMPTY");
    }

    private void UpdateInfo()
    {
        ShowStanding();
        // If the table has no row for the rank in the reply, the player's own rank is shown.
        var rank = TitleRankTable.Instance.findByLevel((int)offices.Rank) ?? TitleRankTable.Instance.findByLevel(Player.RankId);
        // The subtraction binds tighter than ??, so level 3 gives place 2, and a missing rank
        // gives -1, which matches no place.
        UIButtonName.MarkChosen(Grades, rank?.Level - 1 ?? -1);
        GradeLightEffect.Active = rank != null;
        if (rank != null)
            GradeLightEffect.Position = Grades[rank.Level - 1].Light.Node.Position;

        // ShowOffice takes an inactive card for a free one, so all cards must be hidden before the
        // offices are handed out.
        foreach (var card in Limited.Append(TitlePanelTitleInfo))
            card.Node.Active = false;
        var ids = rank?.Titles ?? [];
        for (var i = 0; i < ids.Length; i++)
        {
            // The tutorial points at the second and the last office of the rank, unless that is
            // the card in the middle. With just two offices, index 1 is both and is registered as
            // the first target.
            if (ShowOffice(ids[i]) is { } card && card != TitlePanelTitleInfo && (i == 1 || i == ids.Length - 1))
                this.ShowGuide(i == 1 ? DATA_CITY_HALL_TITLE_TITLE_TITLE_1 : DATA_CITY_HALL_TITLE_TITLE_TITLE_2, card);
        }

        // Runs after the cards have been switched on or off, so that the grids lay out the current
        // ones. The lines below depend on their counts.
        WenCenterGrid.Reposition();
        WuCenterGrid.Reposition();
        (OneTitleLine.Active, TwoTitleLine.Active) = (WenCenterGrid.Count, WuCenterGrid.Count) switch
        {
            (1, 1) => (true, false),
            (2, 2) => (false, true),
            _ => (OneTitleLine.Active, TwoTitleLine.Active),
        };
    }

    /// <summary>Shows an office on an unused card and returns the card. Returns null if the server's reply doesn't contain the office.</summary>
    private TitleTitlePanelTitle? ShowOffice(int id)
    {
        if (offices.Players.FirstOrDefault(named => named.Title == id) is not { } entry || TitleTitleTable.Instance.findById(id) is not { } office)
            return null;
        // The limit is tested first, so an unlimited office goes to the middle whatever its type.
        // Array.Find returns null when a side has no free card, and the office is then left out.
        var card = office switch
        {
            { NumLimit: < 1 } => TitlePanelTitleInfo,
            { TitleType: TitleType.TITLE_WEN } => Array.Find(FirstTitleList, static free => !free.Node.Active),
            { TitleType: TitleType.TITLE_WU } => Array.Find(SecondTitleList, static free => !free.Node.Active),
            _ => null,
        };
        card?.Node.Active = true;
        // The unlimited office is taken without an election, so its card gets no application.
        card?.InitTitle(office, entry, office.NumLimit < 1 ? null : application);
        return card;
    }
}
