/*
 * Works through the queue `Player.GetHeroList`, one card at a time. `UpdateUI` fills the page from
 * the id at the front, `BringCardIn` starts the arrival, and `CardInEnd` takes the id off the
 * queue and gives the hints. A tap then swaps the cards, and `CardOutEnd` either starts the round
 * again for the next id or hides the page. The steps are linked by timers from `CallLater`, and
 * `isCardAtRest` tells whether a tap may start the next one.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Recruiting;

/// <summary>Presents new heroes one after the other. A tap shows the next one.</summary>
public sealed class GetHeroUI : MenuPanel
{
    /// <summary>
    /// Seconds between the start of a card's arrival and `CardInEnd`. Input stays disabled for this
    /// time.
    /// </summary>
    private const float ComingSeconds = 1;
    private const float LeavingSeconds = 1;

    public Node ColliderObject;
    public Node CardInNode;
    public Node CardOutNode;
    public HeroListHero CardInHero;
    public HeroListHero CardOutHero;
    public Node[] ShowSfxQuality;
    public Label Reason;
    public Label NameLabel;
    public Label Line;
    public Node Twin;

    /// <summary>
    /// True only from `CardInEnd` until the tap that sends the card away. Taps at other times are
    /// ignored.
    /// </summary>
    private bool isCardAtRest;

    public override bool tryBack()
    {
        // Going back acts like a tap on the card. It returns true even when the card is still
        // moving and nothing happens.
        OnClickClose();
        return true;
    }

    protected override void _init_() => Events.Of(ColliderObject).Click.Set(OnClickClose);

    protected override void _prepare_()
    {
        InitUI();
        UpdateUI();
    }

    protected override void _showEnd() => BringCardIn();

    protected override void _submit_()
    {
        // Both timers must be stopped, or one could fire after the page closes and take an id off
        // the queue or show hints. The page may close while a card is moving, so input is enabled
        // again here too.
        CancelLater(CardInEnd);
        CancelLater(CardOutEnd);
        isCardAtRest = false;
        enableInput();
    }

    private static void TellOfFriendship()
    {
        if (Player.GetFriendshipList is not [var gain, ..])
            return;
        // Removed before the class is looked up, so an entry with an unknown class can't stay at
        // the front and hold up those behind it. One entry is handled per card.
        Player.GetFriendshipList.RemoveAt(0);
        if (HeroHeroClassTable.Instance.findById(gain.HeroClass) is not { } friend)
            return;
        MenuHelper.ShowHintPage(HintType.HINT_FRIENDSHIP_EXP, Util.Fill("LOC_UI_HINT_FRIENDSHIP_EXP", Util._T(friend.Name1), gain.Exp));
        if (gain.Level > 0)
            MenuHelper.ShowHintPage(HintType.HINT_FRIENDSHIP_LEVEL, Util.Fill("LOC_UI_HINT_FRIENDSHIP_LEVEL", Util._T(friend.Name1), gain.Level));
    }

    private void InitUI()
    {
        CardInNode.Active = CardOutNode.Active = false;
        ShowSfxQuality.PutOut();
    }

    private void UpdateUI()
    {
        // Only reads the front id. It stays in the queue until the card has arrived, because
        // `CardInEnd` needs it for the hint and the sound.
        if (Player.GetHeroList is not [var id, ..])
            return;

        // The player may already own a trained copy of this hero. The new hero is the untrained one.
        var hero = Player.Heroes.FirstOrDefault(owned => owned.BaseHeroData.ID == id && owned is { HeroLevel: 1, HeroStarLevel: 0 });
        // If the player owns no untrained copy, a hero is generated from the id just for display.
        if ((hero ?? Util.sGenerateLocalHeroFromHero(id)) is not { } newcomer)
            return;
        Newcomers.Met(newcomer);
        CardInHero.InitHeroData(newcomer);
        // The leaving card is a separate node that replaces the arriving one after the tap, so
        // both need the same hero.
        CardOutHero.InitHeroData(newcomer);
        Reason.Text = Util._T(Newcomers.ReasonOf(id));
        NameLabel.Text = HeroTexts.Name(newcomer);
        Line.Text = Util._T(newcomer.BaseHeroData.BattleLine);
        // Counts by class, so a different card of the same class also lights the mark.
        Twin.Active = Player.GetHeroesByClass(newcomer.BaseHeroData.Class).Count > 1;
        ShowSfxQuality.Light(newcomer.BaseHeroData.Star);
    }

    private void BringCardIn()
    {
        disableInput();
        CardInNode.Active = true;
        Audio.Play("HeroArrives");
        CallLater(ComingSeconds, CardInEnd);
    }

    private void CardInEnd()
    {
        enableInput();
        isCardAtRest = true;
        if (Player.GetHeroList is [var id, ..])
        {
            // From here on the queue holds only the heroes still to come, which is what
            // `CardOutEnd` tests.
            Player.GetHeroList.RemoveAt(0);
            if (HeroHeroTable.Instance.findById(id) is { } card)
            {
                MenuHelper.ShowHintPage(HintType.HINT_GET_HERO, Util.Fill("LOC_UI_HINT_GET_HERO", Util._T(card.Name1)));
                HeroUISounds.Play(card.Class, Const.SoundEffect.HERO_SOUND_TYPE_APPEARANCE, is3D: false);
            }
        }

        TellOfFriendship();
        this.TellGuide(EVENT_GET_HERO_PANELUI_SHOW_END);
    }

    private void OnClickClose()
    {
        if (!isCardAtRest)
            return;
        // Cleared at once, so a second tap can't start a second timer.
        isCardAtRest = false;
        disableInput();
        CardInNode.Active = false;
        CardOutNode.Active = true;
        CallLater(LeavingSeconds, CardOutEnd);
    }

    private void CardOutEnd()
    {
        if (Player.GetHeroList.Count > 0)
        {
            // Hides the leaving card of the previous hero before the new one is filled in and
            // brought on.
            InitUI();
            UpdateUI();
            BringCardIn();
            return;
        }

        if (Player.PlayerLevelUped)
            MenuHelper.ShowLevelUp();
        MenuManager.Instance.hidePage(PageName);
        this.TellGuide(EVENT_GET_HERO_PANELUI_HIDE);
    }
}
