/*
 * Runs the main page of a visit, from which the talk, gift, lesson and duel buttons lead on.
 * Follow subscribes to friendship and busy-time changes and draws the page, and ShowHost and
 * RefreshCdTime redraw it when those change. Lessons and duels share the checks in UseLesson. Talk
 * leaves this page for a dialog and comes back through Host.Open, while the HeldAward keeps awards
 * back until the talk is over.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Quests;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Court;

/// <summary>A visit to a hero. The player can talk with the hero, give gifts, take lessons, and fight a practice duel.</summary>
public sealed class CityMansionActionUI : HostPage
{
    private const string SHOW_ANIM_NAME = "mansion_action_in";
    private const float FadeSeconds = 0.15f;
    private const float FadeStep = 0.08f;

    public Button BackButton;
    public Image HeroPaint;
    public Label HeroName;
    public Grid StarsGrid;
    public Sprite[] Stars;
    public FriendshipBar Friendship;
    public FriendshipGain Gain;

    /// <summary>Number of gifts given today.</summary>
    public Label SliderValue;

    public Grid Grid;
    public HostAction ConversationButton;
    public HostAction GiftButton;
    public HostAction LearnButton;
    public HostAction VSButton;
    public BusyHost Busy;
    public AwardDrawer Drawer;

    private readonly HeldAward held = new();

    /// <summary>
    /// Going back first closes an open award drawer. Close returns false if it was already closed,
    /// and only then does the page itself go back.
    /// </summary>
    public override bool tryBack() => Drawer.Close() || base.tryBack();

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, SHOW_ANIM_NAME);
        LeaveBy(BackButton.Node);
        Events.Of(ConversationButton).Click.Set(Talk);
        Events.Of(GiftButton).Click.Set(GiveGifts);
        Events.Of(LearnButton).Click.Set(() => UseLesson(() => Host.Open(PAGE_CITY_MANSION_LEARN)));
        Door.To(VSButton, PAGE_VS_CHOOSE_HERO, () => UseLesson(() => MenuHelper.ShowVSChooseHeroPage(VSType.PRACTICE, Host.Class)));
    }

    protected override void Follow(Following on)
    {
        // Ends a wait left over from an earlier talk, so that awards aren't held back while this
        // page is in use.
        held.StopWaiting();
        on.Hear(Player.OnHeroFriendshipChanged, ShowHost);
        on.Hear(Player.OnHeroLearnCDChanged, RefreshCdTime);
        on.Every(1, RefreshCdTime);
        ShowHost();
        Drawer.Show(Host);
        // Must come after ShowHost, which draws the current friendship. If a gain for this hero is
        // waiting, the bar goes back to the value before it: with 50 points now and a gain of 20,
        // it shows 30. Gain.Play runs once the page has finished appearing.
        if (Player.GetFriendshipList is [var gain, ..] && gain.HeroClass == Host.Class)
            Friendship.Show(Host.Friendship.Moved(-gain.Exp));
        ConversationButton.Node.Active = Host.Quests.Any();
        Grid.Reposition();
        // Each button starts 0.08 seconds after the one before, so the delays are 0, 0.08, 0.16
        // and 0.24 seconds. A hidden conversation button still takes up its place in this count.
        foreach (var (place, button) in new[] { ConversationButton, GiftButton, LearnButton, VSButton }.Index())
            MenuHelper.AddTweenAlpha(button.Node, FadeSeconds, 0, 1, place * FadeStep);
    }

    protected override void _showEnd()
    {
        Gain.Play(this);
        this.ShowGuide(DATA_CITY_MANSION_ACTION_BACK_BTN, BackButton);
        this.ShowGuide(DATA_CITY_MANSION_ACTION_GIFT_BTN, GiftButton);
        this.ShowGuide(DATA_CITY_MANSION_ACTION_LEARN_BTN, LearnButton);
        this.TellGuide(EVENT_CITY_MANSION_ACTION_SHOW_END);
    }

    protected override void _release() => held.StopWaiting();

    protected override void Leave()
    {
        Host.Open(PAGE_CITY_MANSION_HEROES);
        this.TellGuide(EVENT_CITY_MANSION_ACTION_CLICK_BACK_BTN);
    }

    private void ShowHost()
    {
        HeroName.Text = Host.Name;
        Util.SetHeroTexture(HeroPaint, Host.Class);
        // Lights the first Star icons and hides the rest; with 3 stars, icons 0 to 2 show. The
        // grid is repositioned afterwards because the number of visible icons may have changed.
        for (var i = 0; i < Stars.Length; i++)
            Stars[i].Node.Active = i < Host.Row.Star;
        StarsGrid.Reposition();
        Friendship.Show(Host.Friendship);
        SliderValue.Text = $"{Util._T("LOC_UI_VISIT_SEND_GIFT_TIME_DESC")}{Host.GiftsToday}/{Host.Row.GiftDailyLimit}";
        GiftButton.Hinder(Host.TakesNoMoreGifts ? Util._T("LOC_UI_MANSION_ACTION_REC_GIFT_MAX_LIMIT") : null);
        RefreshCdTime();
    }

    /// <summary>
    /// Runs every second as well as on changes. When no busy time is left, the text is null, which
    /// hides the busy panel and lifts the block from both buttons.
    /// </summary>
    private void RefreshCdTime()
    {
        var left = Host.BusySeconds is > 0 and var seconds ? Util.ConvertSecondToCdTime(seconds, showHour: true, showSecond: true) : null;
        LearnButton.Hinder(left);
        VSButton.Hinder(left);
        Busy.Show(Host, left);
    }

    /// <summary>
    /// Talks to the hero. If the player has a quest to visit this hero, the talk completes the quest. Otherwise the hero only says a random sentence.
    /// </summary>
    private void Talk()
    {
        // Keep the host in a local, because the callbacks below run after this page has given way
        // to the dialog.
        var host = Host;
        var quests = Host.Quests.ToList();
        var visit = quests.FindLast(static quest => quest.QuestType == NetMsg.QuestType.VisitQuest);
        var idle = DialogVisitQuestDialogTable.Instance.findBySex(host.Row.Sex)?.EndFail ?? [];
        // Prefers the start dialog of the last visit quest in the list. Without one, it picks a
        // random idle sentence for the hero's sex, or dialog 0 if the table has none.
        var dialog = visit?.TalkAt(QuestDialogType.Start) ?? (idle.Length > 0 ? idle[Chance.Any.Next(idle.Length)] : 0);
        if (visit != null)
            NetHelper.reqDoQuest(visit.UID, null, null);
        // Start holding awards before the dialog opens, so that the quest's award doesn't cover
        // the conversation. Return hands the same object on before the page is reopened.
        held.Await(takesAll: true);
        host.Open("");
        MenuHelper.ShowDialogPage(dialog, Return, selectedCharacter: host.Class, contentProccessor: Fill, bioBtnCallBack: static () => { });

        // Without a visit quest the city is null, and Replace then simply removes the $city$ mark.
        string Fill(string text) =>
            text.Replace("$city$", visit?.GetCityString()).Replace("$heroname$", host.Name).Replace("$playername$", Player.PlayerName);

        void Return() => FriendshipGain.KeepThrough(held, () => host.Open(PAGE_CITY_MANSION_ACTION));
    }

    private void GiveGifts()
    {
        if (Host.TakesNoMoreGifts)
        {
            Tip.Say("LOC_UI_MANSION_ACTION_REC_GIFT_MAX_LIMIT");
            return;
        }

        this.TellGuide(EVENT_CITY_MANSION_ACTION_CLICK_GIFT_BTN);
        Host.Open(PAGE_CITY_MANSION_GIFT);
    }

    /// <summary>
    /// Runs the action only if the hero is free and lessons are left. The busy check comes first,
    /// so a busy hero with no lessons left gives the busy message.
    /// </summary>
    private void UseLesson(Action begin)
    {
        if (Host.BusySeconds > 0)
            Tip.Say("LOC_UI_CITY_MANSION_HERO_CD_TIP");
        else if (Host.LessonsLeft <= 0)
            Tip.Say("LOC_ERROR_CODE_LearnTimesNotEnough");
        else
            begin();
    }
}
