/*
 * Draws the details of one office from a server reply and sends the player's application for it.
 * The page that owns this popup calls Init once, before anything else, and then Show with each
 * reply. Show keeps the reply in shown, from which the arrows, the application and the rows of
 * players read later. Stepping to another office and applying both end in a new request whose
 * reply goes through Show again, so the popup is redrawn from server data. Hide just closes the
 * popup, while Close also tells the tutorial.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Court;

/// <summary>Describes an office: its benefits, and the players who hold it or have applied for it. The player can apply here.</summary>
public sealed class CityCityHallTitleInfo : Component
{
    private const float RowFadeSeconds = 0.1f;
    private const float RowDelaySeconds = 1 / 30f;

    public Node ColliderObject;
    public Button CloseButton;
    public Button LeftArrow;
    public Button RightArrow;
    public OfficeEmblem Emblem;
    public Label TitleName;

    /// <summary>Shown if the player holds this office.</summary>
    public Node CurrentTitle;

    /// <summary>Shown if the player has applied for this office.</summary>
    public Node Applying;

    public Button ApplyButton;
    public Label ApplyCondition;
    public Label ApplyInfo;
    public Label CurrentWorkNum;
    public Label CurrentApplyNum;
    public Label MyContridition;
    public Label ContriditionRank;
    public Node LeftTimeNode;
    public CountdownLabel LeftTime;
    public Grid CurrentBonusRoot;
    public Label BonusTemplete;
    public OfficeBenefits Benefits;
    public UIBetterWrapContent OfficialWrapContent;

    private readonly List<Label> bonuses = [];
    private CityCityHallTitleTitlePanel host;
    private TitleInfoAck shown = new();
    private Node? effect;

    public void Init(CityCityHallTitleTitlePanel page)
    {
        host = page;
        Events.Of(ColliderObject).Click.Set(Close);
        CloseButton.Click.Set(Close);
        ApplyButton.Click.Set(Apply);
        LeftArrow.Click.Set(() => Step(-1));
        RightArrow.Click.Set(() => Step(1));
        LeftTime.Finished.Set(() =>
        {
            Hide();
            host.ShowOutcome();
        });
        // Reads shown when a row is updated, not when Init runs, so this one handler serves each
        // later reply.
        OfficialWrapContent.onUpdateItem = row => row.trans.Get<TitleTitlePanelPlayer>()!.InitPlayerData(shown.Players[row.actualIndex]);
        Hide();
    }

    public void Show(TitleInfoAck reply)
    {
        // An id without a table row leaves the popup as it was, and shown keeps the previous
        // reply.
        if (TitleTitleTable.Instance.findById((int)reply.Title) is not { } office)
            return;
        // Must come before the calls below, because the labels and the row handler read shown.
        shown = reply;
        Node.Active = true;
        ShowOffice(office);
        ShowSeats(office);
        OfficialWrapContent.Show(reply.Players.Count);
        // Rows fade in one after another: row 0 starts at once, row 3 after 3 × 1/30 = 0.1
        // seconds. Math.Max turns a negative index into no delay.
        foreach (var row in OfficialWrapContent.Items)
            MenuHelper.AddTweenAlpha(row.trans, RowFadeSeconds, 0, 1, Math.Max(0, row.actualIndex) * RowDelaySeconds);
        host.ShowGuide(DATA_CITY_HALL_TITLE_TITLE_ELECTION_BTN, ApplyButton);
        host.ShowGuide(DATA_CITY_HALL_TITLE_TITLE_TITLE_BACK_BTN, CloseButton);
    }

    public void Hide()
    {
        Node.Active = false;
        effect.Alive()?.Destroy();
    }

    public void Close()
    {
        Hide();
        host.TellGuide(EVENT_CITY_CITY_HALL_TITLE_TITLE_CLICK_BACK_BTN);
    }

    private void ShowOffice(TitleTitleData office)
    {
        var rank = TitleRankTable.Instance.findByTitle(office.ID);
        Emblem.Show(office);
        TitleName.Text = Util._T(office.TitleName);
        CurrentTitle.Active = office.ID == Player.TitleId;
        // If no rank contains the office, rank?.Level is null and the comparison gives false, so
        // neither the button nor the mark of an application appears.
        var mayStand = !CurrentTitle.Active && Player.RankId >= rank?.Level;
        Applying.Active = mayStand && shown.MeIsElection;
        ApplyButton.Node.Active = mayStand && !shown.MeIsElection;
        ApplyButton.Text = Util._T(office.NumLimit < 1 ? "LOC_OFFICE_TAKE" : "LOC_OFFICE_STAND");
        ApplyCondition.Text = rank == null ? "" : Util.Fill("LOC_UI_TITLE_APPLY_CONDITION", Util._T(rank.RankName));
        MyContridition.Text = Util.Fill("LOC_UI_FONT_SELF_POWER", Player.Contribution);
        ContriditionRank.Text = OfficeTexts.MeritRank(office, shown);
        bonuses.ShowCopies(office.BonusDesc1, BonusTemplete, CurrentBonusRoot, static (line, key) => line.Text = Util._T(key));
        Benefits.Show(office);
    }

    private void ShowSeats(TitleTitleData office)
    {
        var isLimited = LeftTimeNode.Active = office.NumLimit > 0;
        ApplyInfo.Text = isLimited ? Util.Fill("LOC_UI_TITLE_APPLY_INFO", shown.CurPlayerNum) : OfficeTexts.NoLimit;
        // With a limit of 5 and a CurTitleNum of 3 this gives 2. The cast keeps the subtraction
        // signed, so a count above the limit gives a negative number instead of wrapping around.
        CurrentWorkNum.Text = Util.Fill("LOC_UI_FONT_TITLE_NUMBER_TWO", isLimited ? office.NumLimit - (long)shown.CurTitleNum : OfficeTexts.NoLimit);
        CurrentApplyNum.Text = OfficeTexts.Seats(isLimited ? office.NumLimit : OfficeTexts.NoLimit);
        if (isLimited)
            LeftTime.Start(shown.LeftTime);
    }

    /// <summary>Shows the previous or next office of the same rank. The last one is followed by the first.</summary>
    private void Step(int way)
    {
        // Adding the length keeps the left side of % from going negative. With four offices, a
        // step back from index 0 gives (0 - 1 + 4) % 4 = 3, and a step forward from 3 gives 8 % 4
        // = 0.
        if (TitleRankTable.Instance.findByTitle((int)shown.Title)?.Titles is { } all)
            Request((uint)all[(Array.IndexOf(all, (int)shown.Title) + way + all.Length) % all.Length]);
    }

    private void Request(uint title) => this.Ask<TitleInfoAck>(MessageId.ReqTitleInfo, new ReqTitleInfo { Title = title }, Show);

    private void Apply()
    {
        this.Ask(MessageId.ReqElectionTitle, new ReqElectionTitle { Title = shown.Title }, (ElectionTitleAck reply) =>
        {
            // A limited office is only applied for at this point, while an unlimited one is shown
            // as held at once.
            Applying.Active = TitleTitleTable.Instance.findById((int)reply.Title) is { NumLimit: > 0 };
            CurrentTitle.Active = !Applying.Active;
            ApplyButton.Node.Active = false;
            host.UpdateApplyInfo((int)reply.Title);
            effect.Alive()?.Destroy();
            WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_CHANGE_TITLE, Emblem.Node, null, ref effect);
            // Fetches the counts and the list of players anew, since the application changes them.
            // Show doesn't remove the effect, so it can play on.
            Request(reply.Title);
        });
        // Stands outside the reply handler, so the tutorial hears of the click whatever the server
        // answers.
        host.TellGuide(EVENT_CITY_CITY_HALL_TITLE_TITLE_ELECTION_END);
    }
}
