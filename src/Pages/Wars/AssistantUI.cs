/*
 * Repaints the whole page from the current state of the game, at once when it opens and then on a
 * timer. Refresh takes the country's war, which may be null, and works out the seconds left;
 * title, digits and war labels all follow from these two values, so nothing is kept between two
 * calls. The buttons close this page before they lead elsewhere, through LeaveFor or
 * LeaveForWorld.
 */
using Cacheproto;
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Wars;

/// <summary>
/// A short report by the lord of the player's country about its current war, with buttons to the war, the camp, the letters and the quests.
/// </summary>
public sealed class AssistantUI : PopupPage
{
    /// <summary>
    /// Shorter than a second, so that the digits keep up with a countdown in whole seconds.
    /// </summary>
    private const double TIMER_INTERVAL = 0.3;

    /// <summary>99:59:59 in seconds, the longest time that the digits can show.</summary>
    private const int LongestCountdown = 359_999;

    private const int MailTab = 1;

    /// <summary>
    /// Used to calculate the six digits of the countdown, which looks like 12:34:56. Each digit is <c>secondsLeft / Seconds % Digits</c>.
    /// </summary>
    private static readonly (int Seconds, int Digits)[] wheels = [(36_000, 10), (3600, 10), (600, 6), (60, 10), (10, 6), (1, 10)];

    public Node CloseButton;
    public Node ColliderObject;
    public Image Camp;

    /// <summary>Picture of the person who reports: the lord of the player's country, or a messenger if the player has no country.</summary>
    public Image Herald;

    public Label TitleLabel;
    public Node CountDownNode;
    /// <summary>
    /// Has to hold six sprites in the order of wheels, tens of hours first, because Refresh pairs
    /// the two by position.
    /// </summary>
    public Sprite[] CountDownSprite;
    public Sprite CountDownBgSprite;
    public Button WorldWarButton;
    public Label WorldWarButtonLabel;
    public Button AdvantureButton;
    public Button MailButton;
    public Label MailNumber;
    public Button QuestButton;
    public Label QuestNumber;
    public Node StateObj;
    public Node DesLabelObj;
    public Label ForceLabel;
    public Label CityLabel;

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        WorldWarButton.Click.Set(OnClickWorldWarButton);
        AdvantureButton.Click.Set(() => LeaveForWorld(GoToCamp));
        Door.To(MailButton, PAGE_FRIEND, () => LeaveFor(static () => MenuManager.Instance.showPage(PAGE_FRIEND, MailTab)));
        QuestButton.Click.Set(() => LeaveForWorld(static () => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_GUIDE_QUEST)));
    }

    protected override void _prepare_()
    {
        Camp.Texture = CampPainting.Of("Yard");
        // The lookup gives null for a player without a country, and Herald then keeps the picture
        // it already has.
        if (ForceForceTable.Instance.findById(Player.ForceId) is { } country)
            Util.SetHeroTexture(Herald, country.Leader);
    }

    protected override void Follow(Following on)
    {
        on.Every(TIMER_INTERVAL, Refresh);
        // Fills the page without waiting for the timer.
        Refresh();
    }

    protected override void _showEnd()
    {
        // The button is made known before the event is sent, so that a guide reacting to the event
        // can find it.
        this.ShowGuide(Guide.DATA_ASSISTANT_GO_WORLD_WAR_BUTTON, WorldWarButton);
        this.TellGuide(Guide.EVENT_ASSISTANT_SHOW_END);
    }

    private static void GoToCamp()
    {
        // Only a figure on the move is paused; one that stands still or is already paused is left
        // alone.
        if (IPlayerFigure.Current is { IsMoving: true, IsPause: false } rider)
            rider.Pause();
        Util.EnterCamp(null);
    }

    private void LeaveFor(Action go)
    {
        Leave();
        go();
    }

    /// <summary>Closes this page and, if it is open, the list of wars below it. Then runs <paramref name="go"/>.</summary>
    private void LeaveForWorld(Action go)
    {
        MenuManager.Instance.hidePage(PAGE_WORLD_WAR_LIST);
        LeaveFor(go);
    }

    private void Refresh()
    {
        // Read once and passed on, so that all parts of one refresh describe the same war.
        var war = WarNames.OwnWar;
        var seconds = war == null ? 0 : SecondsLeft(war);
        ShowEnemy(war);
        TitleLabel.Text = Util._T(TitleOf(war, seconds));
        CountDownBgSprite.SpriteName = war == null ? "WorldWarReady" : "WorldWaring";
        TitleLabel.OnLight = war == null;
        WorldWarButtonLabel.Text = Util._T(war == null ? "LOC_UI_ASSISTANTUI_SHOW_HISTORY" : "LOC_UI_GOAL_NAME_ENTER_WORLD_WAR");
        CountDownNode.Active = seconds > 0;
        DesLabelObj.Active = seconds == 0;
        // Seconds can only be above 0 if there is a war, so war is not null where it is used. The
        // node shows while the war has begun and still has time left.
        StateObj.Active = seconds > 0 && war!.StartLeftTime < 1;
        // For example, 45,296 seconds are 12:34:56. Dividing by 36,000 gives 1; by 3600 gives 12,
        // and % 10 leaves 2; by 600 gives 75, and % 6 leaves 3; by 60 gives 754, and % 10 leaves
        // 4; by 10 gives 4529, and % 6 leaves 5; the last digit is 45,296 % 10 = 6.
        foreach (var (digit, wheel) in CountDownSprite.Zip(wheels))
            digit.SpriteName = $"{seconds / wheel.Seconds % wheel.Digits}";

        var unread = Player.Mails.Count(static mail => !mail.IsRead);
        MailNumber.Node.Parent!.Active = unread > 0;
        MailNumber.Text = $"{unread}";
        var finished = Player.Quest.Count(static quest => quest is { IsRewardQuest: false, IsSharedQuest: false, IsDone: true });
        QuestNumber.Text = $"{finished}";
        // Unlike the number of letters, which is hidden at 0, this one stays visible and its
        // background turns grey.
        QuestNumber.Node.Parent!.Get<Sprite>()!.Gray = finished == 0;
    }

    private void ShowEnemy(LocalWorldWarData? war)
    {
        if (war == null)
        {
            ForceLabel.Text = Util._T("LOC_UI_ASSISTANTUI_TARGET_FORCE_NOT_SURE");
            CityLabel.Text = Util._T("LOC_UI_ASSISTANTUI_TARGET_CITY_NOT_SURE");
            return;
        }

        // The enemy is the side that isn't the player's. If Force1 is 3 and Force2 is 5, a player
        // of country 3 sees country 5 and City2, and a player of country 5 sees country 3 and
        // City1.
        var attacks = war.Force1 == Player.ForceId;
        ForceLabel.Text = Util._T("LOC_UI_ASSISTANTUI_TARGET_FORCE") + ForceLook.Name(attacks ? war.Force2 : war.Force1);
        CityLabel.Text = Util._T("LOC_UI_ASSISTANTUI_TARGET_CITY") + WarNames.City(attacks ? war.City2 : war.City1);
    }

    /// <summary>
    /// Counts down to the start first and, once that is reached, to the end. The cap is needed
    /// because the hours have two digits: 400,000 seconds are 111:06:40 and would appear as
    /// 11:06:40.
    /// </summary>
    private static int SecondsLeft(LocalWorldWarData war) => Math.Min(LongestCountdown, war.StartLeftTime > 0 ? war.StartLeftTime : war.EndLeftTime);

    /// <summary>
    /// Returns a text key, which Refresh translates. The war has to be tested first, because
    /// seconds is also 0 if there is none.
    /// </summary>
    private static string TitleOf(LocalWorldWarData? war, int seconds)
    {
        if (war == null)
            return "LOC_UI_ASSISTANTUI_WORLD_WAR_READY";
        if (seconds == 0)
            return "LOC_UI_ASSISTANTUI_IN_VS";
        return war.StartLeftTime > 0 ? "LOC_UI_ASSISTANTUI_START_COUNT_DOWN" : "LOC_UI_ASSISTANTUI_END_COUNT_DOWN";
    }

    /// <summary>
    /// If a guide takes over the click, nothing else happens here. Without a current war, the
    /// details of a logged war are requested, and the page stays open until the reply arrives.
    /// </summary>
    private void OnClickWorldWarButton()
    {
        if (this.GuideTakesOver(Guide.EVENT_ASSISTANT_CLICK_WORLD_WAR_BUTTON))
            return;
        if (WarNames.OwnWar is { } war)
            LeaveFor(() => MenuHelper.AskForWorldWarPage(war.UID));
        else
            this.Ask(MessageId.CSGetWorldWarDetailLog, null, (SCGetWorldWarDetailLog last) => LeaveFor(() => MenuHelper.ShowWorldWarPage(last)));
    }
}
