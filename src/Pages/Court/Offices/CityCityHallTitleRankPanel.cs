/*
 * Draws the player's rank, privileges, merit and office from Player and the tables, and carries
 * out promotions. UpdateInfo redraws the whole page, at the start and when the player's office or
 * rank changes. A promotion goes from the button through Advance, which checks the stage of the
 * world, to a request. While isAdvancing is set, OnRankChanged answers the new rank with an effect
 * and blocked input, and UpdateRankAfterStarUp redraws afterwards. EndCelebration undoes that
 * state, also when the page closes early. The page also lends its emblem textures to OfficeEmblem
 * through an event.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Court;

/// <summary>Shows the player's noble rank with its privileges and the progress to the next one, and beside it the player's office.</summary>
public sealed class CityCityHallTitleRankPanel : PopupPage
{
    public const int MAX_RANK_NUM = 9;

    public Button ReturnBtn;
    public Image RankEmblem;
    public Label CurrentRankLabel;
    public Label CurrentForceLabel;
    public Label CurrentCampCityLabel;
    public Label NextRankLabel;
    public Label CurrentContributionLabel;
    public ProgressBar CurContribuSliderValue;
    public Button AdvanceTitleButton;
    public Label BonusHeading;
    public Grid CurrentBonusRoot;
    public TitleRankPanelBonus BonusTemplete;
    public CityCityHallTitleRankBonus BonusObject;
    public Label OfficeHeading;

    /// <summary>The office that the player has applied for or, without an application, the office that the player holds.</summary>
    public TitleTitlePanelTitle CurrentTitleIcon;

    public Label CurrentNumber;
    public Label CurrentContributionRank;
    public Node LeftTimeObj;
    public Label LeftNextSelectionTime;

    /// <summary>Names the office that the player holds. Shown while the card shows another one, which the player has applied for.</summary>
    public Node HeldOfficeLine;

    public Label HeldOffice;
    public OfficeBenefits Benefits;
    public SalaryDesk Salary;

    /// <summary>Opens the page on which the player can apply for an office of their rank.</summary>
    public Button ApplyingBonusBtn;

    /// <summary>Shown if the player doesn't hold an office of their rank yet.</summary>
    public Node AppiyRedPoint;

    /// <summary>The emblems for three kinds of offices, in this order: unlimited (any number of players can hold it), civil, military.</summary>
    public Image[] TitleBg;

    public Node SfxPanel;

    private readonly List<TitleRankPanelBonus> bonuses = [];
    private Node? celebration;
    private bool isAdvancing;

    /// <summary>
    /// Null if the page was opened without data, as the tab does; the page then falls back to the
    /// office that the player holds.
    /// </summary>
    private CurrentTitleInfoAck? Application => InitialData as CurrentTitleInfoAck;

    /// <summary>
    /// Null if the table has no rank above the player's, which the page treats as having reached
    /// the highest rank.
    /// </summary>
    private static TitleRankData? NextRank => TitleRankTable.Instance.findByLevel(Player.RankId + 1);

    protected override void _init_()
    {
        LeaveBy(ReturnBtn.Node);
        AdvanceTitleButton.Click.Set(() => TheWorldTrendHelper.GetCurrentStage(Advance));
        ApplyingBonusBtn.Click.Set(OpenOffices);
    }

    /// <summary>
    /// The answer is written into the query itself. OfficeEmblem reads retIcon right after sending
    /// the event, so this handler must fill it before it returns.
    /// </summary>
    protected override void FollowAlways(Following on) => on.Hear<Const.CityTitleRankGetData>(
        Const.UIEvents.EVENT_CITY_CITY_HALL_TITLE_RANK_GET_DATA, query =>
        {
            query.retpanel = Node.Get<Panel>();
            // Kinds other than civil and military, including the INVALID that OfficeEmblem sends
            // for no office, get the first emblem. TitleBg therefore needs three entries.
            query.retIcon = TitleBg[query.type switch
            {
                TitleType.TITLE_WEN => 1,
                TitleType.TITLE_WU => 2,
                _ => 0,
            }];
        });

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnTitleChanged, UpdateInfo);
        on.Hear(Player.OnRankChanged, OnRankChanged);
        // If the page closes during the effect, this removes it, cancels the delayed redraw and
        // enables input again.
        on.AtEnd(EndCelebration);
        BonusObject.Hide();
        UpdateInfo();
        on.Show(ShowProgress);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_CITY_HALL_TITLE_RANK_CHANGE_TITLE_BUTTON, AdvanceTitleButton);
        this.ShowGuide(DATA_CITY_HALL_TITLE_RANK_TITLE_NAME, CurrentTitleIcon.TitleName);
        this.ShowGuide(DATA_CITY_HALL_TITLE_RANK_APPLYING_BONUS_BTN, ApplyingBonusBtn);
        this.TellGuide(EVENT_CITY_CITY_HALL_TITLE_RANK_SHOW_END);
    }

    protected override void _submit_() => this.HideFromGuide();

    protected override void Leave()
    {
        // Going back first closes an open privilege. While the effect of a promotion exists, going
        // back does nothing, so the promotion can finish.
        if (BonusObject.Node.Active)
            BonusObject.Hide();
        else if (celebration == null)
            MenuHelper.SwitchCityHall(PAGE_CITY_CITY_HALL_ENTRY);
    }

    private void UpdateInfo()
    {
        var rank = TitleRankTable.Instance.findByLevel(Player.RankId);
        var held = TitleTitleTable.Instance.findById(Player.TitleId);
        // Without an application the id is 0. If the table has no row for the id, the card shows
        // the held office.
        ShowOffice(TitleTitleTable.Instance.findById((int)(Application?.Title ?? 0)) ?? held);
        Benefits.Show(held);
        // Comparing with true covers a missing rank as well: the left side is then null, and the
        // player counts as having no office of their rank.
        var isBehindRank = rank?.Titles.Contains(Player.TitleId) != true;
        AppiyRedPoint.Active = isBehindRank && !TutorialSystem.Instance.IsUnderWay;
        BonusHeading.Text = Util._T(isBehindRank ? "LOC_RANK_NEXT_OFFICE" : "LOC_RANK_WITH_OFFICE");
        ShowRank(rank, isBehindRank);
        CurrentForceLabel.Text = Util.sGetForceName((uint)Player.ForceId, withColor: false);
        CurrentCampCityLabel.Text = Util.CityName(Player.CampCityId);
        ShowProgress();
    }

    private void ShowOffice(TitleTitleData? office)
    {
        CurrentTitleIcon.Show(office, isApplied: true);
        // Read from the card after Show has drawn it, so that the heading and the line below agree
        // with the card.
        var isWanted = CurrentTitleIcon.ApplyObj.Active;
        OfficeHeading.Text = Util._T(isWanted ? "LOC_OFFICE_WANTED" : "LOC_OFFICE_MINE");
        HeldOfficeLine.Active = isWanted && Player.TitleId > 0;
        HeldOffice.Text = Util.sGetTitleName((uint)Player.TitleId);
        LeftTimeObj.Active = office?.TitleType == TitleType.TITLE_KONG;
        LeftNextSelectionTime.Text = Util._T("LOC_UI_CITYCITYHALLTITLERANKPANEL_TOMORROW_FIVE_OCLOCK");
        // Cleared before the return below, so that no text of an earlier office remains when there
        // is none now.
        CurrentNumber.Text = "";
        CurrentContributionRank.Text = "";
        if (office == null)
            return;
        CurrentNumber.Text = OfficeTexts.Seats(office.NumLimit < 0 ? OfficeTexts.NoLimit : office.NumLimit);
        CurrentContributionRank.Text = OfficeTexts.Choice(office);
        var request = new ReqTitleInfo { Title = (uint)office.ID };
        NetHelper.send(NetRpc.Create(MessageId.ReqTitleInfo, request, static (NetMessage reply) => Util.CheckError(reply)));
    }

    private void ShowRank(TitleRankData? rank, bool isBehindRank)
    {
        RankEmblem.Node.Active = rank != null;
        CurrentRankLabel.Text = rank == null ? "" : Util._T(rank.RankName);
        // Must run before the loop, which expects one entry in bonuses for each description. A
        // missing rank asks for 0 copies.
        bonuses.ShowCopies(rank?.BonusDesc1.Length ?? 0, BonusTemplete, CurrentBonusRoot);
        if (rank == null)
            return;
        RankEmblem.Texture = SfxOfficialGrade.EmblemOf(rank.Level);
        var next = NextRank;
        foreach (var (index, words) in rank.BonusDesc1.Index())
        {
            var present = Util._T(words);
            // If there is no next rank, or it has fewer descriptions, this falls back to the
            // present words. The texts are then equal and no change is announced.
            var coming = Util._T(next?.BonusDesc1.ElementAtOrDefault(index) ?? words);
            bonuses[index].InitBonus(rank.BonusIcon[index], rank.BonusTitle[index]);
            bonuses[index].Label.Text = present;
            bonuses[index].Next.Text = next == null || coming == present ? "" : Wording.Value(Util.Fill("LOC_RANK_BONUS_OF", Util._T(next.RankName)), coming);
            bonuses[index].NextMark.Active = isBehindRank;
            // Each pass has its own index, so each handler opens the privilege of its own entry.
            Events.Of(bonuses[index]).Click.Set(() => BonusObject.Show(rank, index));
        }
    }

    private void ShowProgress()
    {
        var next = NextRank;
        // At the highest rank there is no next requirement, so the one of rank 9 stays as the
        // yardstick. It is 0 if that row is missing too.
        var need = (next ?? TitleRankTable.Instance.findByLevel(MAX_RANK_NUM))?.Exp ?? 0;
        AdvanceTitleButton.Node.Active = Player.RankId < MAX_RANK_NUM;
        AdvanceTitleButton.Disabled = next == null || Player.IsShortOfRank;
        NextRankLabel.Text = next == null ? Util._T("LOC_RANK_HIGHEST") : Util.Fill("LOC_RANK_NEXT", Util._T(next.RankName));
        CurrentContributionLabel.Text = $"{Player.Contribution}/{need}";
        // A requirement of 0 fills the bar and avoids a division by zero. Otherwise 300 of 1200
        // gives 0.25; the cast keeps the fraction.
        CurContribuSliderValue.Value = need == 0 ? 1 : (float)Player.Contribution / need;
    }

    private void OpenOffices() => this.Ask(MessageId.ReqRankTitle, new ReqRankTitle { Rank = (uint)Player.RankId }, (RankTitleAck offices) =>
    {
        // Passes the known application on, so that the office page can show it without another
        // request.
        MenuHelper.SwitchCityHall(PAGE_CITY_CITY_HALL_TITLE_TITLE, new ApplyOfficeInfo(offices, Application));
        this.TellGuide(EVENT_CITY_CITY_HALL_TITLE_RANK_CLICK_BONUS_TITLE_BUTTON);
    });

    private void Advance(int stage)
    {
        // The stage arrives through a callback, and the page may have been closed in the meantime.
        if (!IsShowed)
            return;
        // If the stage allows rank 4 at most, a player of rank 4 is sent to the objectives, while
        // one of rank 3 goes on to the request.
        if (Player.RankId >= TheWorldTrendHelper.GetCurrentStageUpgradeTitleMaxTitle(Player.ForceId, stage))
        {
            OfferObjectives();
            return;
        }

        this.TellGuide(EVENT_CITY_CITY_HALL_TITLE_RANK_CLICK_ADV_TITLE_BUTTON);
        // Checks the button's conditions again, since they may have changed since it was drawn,
        // and supplies the next rank for the request.
        if (NextRank is not { } next || Player.IsShortOfRank)
            return;
        // Set before the request, so that the change of rank that follows is recognised as this
        // promotion. A refusal resets it; otherwise a later change with another cause would be
        // celebrated.
        isAdvancing = true;
        this.Ask(MessageId.ReqAdvancementRank, new ReqAdvancementRank { Rank = (uint)next.Level }, refused: _ => isAdvancing = false);
    }

    /// <summary>
    /// Tells the player that the current stage of the world doesn't allow the next rank yet. Offers to open the objectives that lead to the next
    /// stage.
    /// </summary>
    private static void OfferObjectives()
    {
        var age = Util._T(TheWorldTrendHelper.GetRightValueByType(Player.ForceId, Player.RankId + 1, TheWorldTrendHelper.TitleRight));
        MenuHelper.Confirm(Util.Fill("LOC_UI_HOTFIX_CITYCITYHALLTITLERANKPANEL_MAX_LEVEL", age), static () =>
            Util.GotoCity(Player.CampCityId, static () => MenuManager.Instance.showPage(PAGE_WORLD_OBJECTIVES_SELECT)), Util._T("LOC_GAME_TIPS_1"));
    }

    private void OnRankChanged()
    {
        // A change of rank that wasn't requested here only redraws the page.
        if (!isAdvancing)
        {
            UpdateInfo();
            return;
        }

        isAdvancing = false;
        // Input stays blocked until EndCelebration, which runs after the effect or when the page
        // closes.
        disableInput();
        var effect = WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_ADVANCE_TITLE, SfxPanel, null, ref celebration);
        celebration?.GetInChildren<SfxOfficialGrade>(includeInactive: true)?.Num = Player.RankId;
        // Without an effect the delay is 0, so the redraw still happens and input is enabled
        // again.
        CallLater(effect?.LifeTime ?? 0, UpdateRankAfterStarUp);
    }

    private void UpdateRankAfterStarUp()
    {
        // Comes first, so that input works and the page can be left again before others are told
        // about the new rank.
        EndCelebration();
        UpdateInfo();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_SHOW_FUNC_OPEN);
        this.TellGuide(EVENT_CITY_CITY_HALL_TITLE_RANK_UPDATE_RANK_AFTER_STAR_UP);
    }

    private void EndCelebration()
    {
        // Matters when the page closes early: the delayed call would otherwise redraw a closed
        // page.
        CancelLater(UpdateRankAfterStarUp);
        celebration.Alive()?.Destroy();
        // Leave compares this field with null, so destroying the node alone would keep the player
        // on the page.
        celebration = null;
        isAdvancing = false;
        enableInput();
    }
}
