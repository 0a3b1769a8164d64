/*
 * Runs the banquet page as a set of timed scenes over the player's banquet data. _prepare_ draws
 * the table and then either starts the entrance of the guests or enables the tutorial directly. A
 * click on the toast button sends a request, and the reply starts ShowToastSequence, which ends by
 * redrawing the table with InitBanquet. The flags isInBanquet and isLeaving keep a toast and the
 * closing of the page from overlapping. When no guest is left, a message box leads through
 * OnGetClose back to the list.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// Shows a banquet, where the player can win heroes. When the player opens a banquet for the first time, the guests enter and speak. After each
/// toast, one guest becomes a hero of the player, and another guest may leave.
/// </summary>
public sealed class BanquetUI : PopupPage
{
    /// <summary>
    /// Page name under which the banquet pages send some events to the tutorial. The name belongs to a different page, but the tutorial only
    /// recognizes these events under this name.
    /// </summary>
    internal const string GuidePage = PAGE_CITY_OPERATION;

    internal const string Finished = "on_banquet_finish";

    /// <summary>
    /// A guest fades in for 0.5 seconds, and the sequence goes on 1 second after the fade began, so
    /// the card stands still for half a second before the next greeting.
    /// </summary>
    private const float FadeSeconds = 0.5f;
    private const float SecondsPerGuest = 1;

    public Node TopContent;
    public Node BottomContent;
    public Image PlayerPaint;
    public Node PlayerSfxNode;
    public Label TitleLabel;
    public CountdownLabel TimeLabel;
    public Label NumberLabel;
    public Node Wine;
    public Node BackButton;
    public Node ToastButton;
    public Grid Seats;
    public BanquetHero[] Heroes;

    private ulong banquetUid;
    private BanquetSpeeches speeches = new(null);
    private SfxAboveUI toastSfx;
    private SfxAboveUI drinkSfx;
    /// <summary>
    /// True while ShowToastSequence runs. Until then ends, Leave does nothing but tell the
    /// tutorial, and further clicks on the toast button are ignored.
    /// </summary>
    private bool isInBanquet;
    private bool isLeaving;

    /// <summary>Whether the player has been told that all guests are gone.</summary>
    private bool isOver;

    private static int Jars => Player.GetPropListOfType(ItemType.ITEM_BANQUET_WINE).FirstOrDefault()?.Number ?? 0;

    /// <summary>Whether a page is presenting a new hero, or is about to.</summary>
    private static bool IsPresentingHero => Player.GetHeroList.Count > 0 || MenuManager.Instance.isPageShowed(PAGE_GET_HERO);

    /// <summary>
    /// Looked up by uid at each use, so that code running after a server reply sees the player's
    /// current data. Null if the player has no such banquet.
    /// </summary>
    private LocalBanquetData? Banquet => Player.GetBanquetByUid(banquetUid);

    /// <summary>
    /// Counts the guests who can still be won: of 5 guests, one who joined and one who left leave
    /// 3. A missing banquet counts as 0.
    /// </summary>
    internal static int Seated(LocalBanquetData? banquet) => banquet?.Heroes.Count(static guest => guest is { Got: false, Left: false }) ?? 0;

    /// <summary>Covers the screen with clouds while this page is opened or closed. The page removes the clouds itself.</summary>
    /// <param name="then">Opens or closes the page. Called when the clouds cover the screen.</param>
    internal static void BehindClouds(Action then)
    {
        var isInWorld = !MenuManager.Instance.isPageShowed(PAGE_CAMP) && !MenuManager.Instance.isPageShowed(PAGE_CITY);
        if (UILoadingCloud.Instance is { } clouds)
            clouds.Show(then, isShow: isInWorld);
        else
            then();
    }

    protected override void _init_()
    {
        LeaveBy(BackButton);
        Events.Of(ToastButton).Click.Set(OnClickToastButton);
        TimeLabel.Finished.Set(() => SetButtonState(false));
        toastSfx = WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_BANQUET_TOAST, PlayerSfxNode)!;
        drinkSfx = WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_BANQUET_DRINK, PlayerSfxNode)!;
    }

    protected override void _prepare_()
    {
        banquetUid = Convert.ToUInt64(InitialData, CultureInfo.InvariantCulture);
        isOver = false;
        isInBanquet = isLeaving = toastSfx.Node.Active = drinkSfx.Node.Active = false;
        var row = BanquetBanquetTable.Instance.findById(Banquet?.BanquetId ?? 0);
        speeches = new BanquetSpeeches(row);
        TitleLabel.Text = Util._T(row?.BanquetName ?? "");
        AudioManager.Instance.EnterAudioBus(AudioBus.BANQUET);
        // Must run before the entrance starts, because ShowBanquetSequence goes through the active
        // cards and reads the HeroId that InitHero sets.
        InitBanquet();

        // Add both stores the visit and tells whether it is the first one. It stands on the left
        // so that the visit is stored even if no guest is seated.
        var isOpening = BanquetMemory.Entered.Add(banquetUid) && Seated(Banquet) > 0;
        TopContent.Active = BottomContent.Active = !isOpening;
        foreach (var figure in Heroes.Select(static guest => guest.Card).Append(PlayerPaint))
        {
            // A fade left over from an earlier visit would go on changing the alpha that is set
            // next.
            Tween.StopAll(figure.Node);
            figure.Alpha = isOpening ? 0 : 1;
        }

        if (isOpening)
            StartTask(ShowBanquetSequence());
        else
            TellGuestsAreReady();
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnItemsChanged, OnItemsChanged);
        OnItemsChanged();
    }

    protected override void _showEnd()
    {
        UILoadingCloud.Instance?.Hide(null);
        this.ShowGuide(CHAPTER_BANQUET_PREPARE, ToastButton);
        this.ShowGuide(DATA_BANQUET_BACK_BTN, BackButton);
        this.TellGuide(CHAPTER_BANQUET_PREPARE);
    }

    protected override void _submit_()
    {
        // Stops the scenes first, so that none of them can go on to another speech after BreakOff
        // has closed the current one.
        StopTasks();
        speeches.BreakOff();
        UILoadingCloud.Instance?.Hide(null);
        AudioManager.Instance.LeaveAudioBus(AudioBus.BANQUET);
    }

    protected override void Leave()
    {
        this.TellGuide(EVENT_BANQUET_CLICK_CLOSE_BTN);
        if (isInBanquet || isLeaving)
            return;
        // Set before the clouds appear, since the page stays open until they cover the screen. A
        // second click then returns above, and a toast reply arriving meanwhile is handled without
        // a scene.
        isLeaving = true;
        StopTasks();
        BehindClouds(base.Leave);
    }

    private void InitBanquet()
    {
        if (Banquet is not { } banquet)
            return;
        for (var i = 0; i < Heroes.Length; i++)
        {
            Heroes[i].Node.Active = i < banquet.Heroes.Count;
            if (i < banquet.Heroes.Count)
                Heroes[i].InitHero(banquet.Heroes[i]);
        }

        Seats.Reposition();
        if (PlayerPlayerTable.Instance.findByID(Player.PlayerIcon) is { } look)
            PlayerPaint.Texture = ResourceManager.getHeroPaintByPaintId(look.PaintID);
        TimeLabel.Start(banquet.CdTime);
        SetButtonState(Seated(banquet) > 0 && banquet.CdTime > 0);
        // InitBanquet runs on opening and after each toast; isOver makes the message appear once
        // per visit.
        if (Seated(banquet) > 0 || isOver)
            return;
        isOver = true;
        MenuHelper.ShowMessageBoxInTurn(Util._T("LOC_BANQUETUI_DESC"), OnGetClose, this, Util._T("LOC_BANQUETUI_TITLE"));
    }

    private void SetButtonState(bool active) => ToastButton.Active = Wine.Active = active;

    private void OnItemsChanged() => NumberLabel.Text = $"{Jars}";

    private void OnGetClose()
    {
        Leave();
        NetHelper.reqBanquetInfo();
        MenuManager.Instance.sendEvent(Finished);
    }

    private void TellGuestsAreReady()
    {
        Guiding.Show(PAGE_BANQUET_LIST, EVENT_END_BANQUENT_BTN_DATA, ToastButton);
        Guiding.Tell(GuidePage, EVENT_SET_TOAST_BTN_EVENT);
    }

    private IEnumerator<Wait> ShowBanquetSequence()
    {
        yield return speeches.Opening();
        foreach (var guest in Heroes.Where(static guest => guest.Node.Active))
        {
            if (!speeches.IsJumped)
                yield return speeches.Greeting(guest.HeroId);
            // Checked again because the player may have skipped during the greeting just shown.
            // From then on the cards appear at once, without fade, effect or pause.
            if (speeches.IsJumped)
            {
                guest.Card.Alpha = 1;
                continue;
            }

            Tween.Fade(guest.Card, 1, FadeSeconds).InRealTime();
            EffectPool.Play("Banquet/Guest", guest.SfxNode);
            yield return Wait.RealSeconds(SecondsPerGuest);
        }

        if (!speeches.IsJumped)
            yield return speeches.Welcome();
        Tween.Fade(PlayerPaint, 1, FadeSeconds).InRealTime();
        TopContent.Active = BottomContent.Active = true;
        TellGuestsAreReady();
    }

    private void OnClickToastButton()
    {
        Guiding.Tell(PAGE_BANQUET_PREPARE, CHAPTER_BANQUET_PREPARE);
        if (isInBanquet || Seated(Banquet) == 0)
            return;
        Guiding.Tell(GuidePage, EVENT_TOAST_WINE_BTN_EVENT);
        // The player can still leave while the request is under way, because isInBanquet is set
        // only when the scene starts; TakeToast deals with that case. Without wine the shop page
        // opens instead, and after buying the player has to click again.
        if (Jars > 0)
            MenuManager.Instance.Ask(MessageId.ReqBanquetHero, new ReqBanquetHero { Uid = banquetUid }, (BanquetHeroAck reply) => TakeToast(reply));
        else if (BanquetCosts.Wine is { } wine)
            MenuHelper.ShowBuyItemPage(wine.ID);
    }

    /// <summary>
    /// Plays the scene in which the guests drink and one of them joins the player. If the player has left the page, only presents the new hero.
    /// </summary>
    private void TakeToast(BanquetHeroAck reply)
    {
        if (IsShowed && !isLeaving)
            StartTask(ShowToastSequence(reply));
        else
            Newcomers.Present([reply.HeroUid], Newcomers.AtBanquet);
    }

    private IEnumerator<Wait> ShowToastSequence(BanquetHeroAck reply)
    {
        isInBanquet = true;
        yield return speeches.Toast();
        if (Player.GetHeroByUid((long)reply.HeroUid) is { } won)
        {
            yield return speeches.Oath(won.BaseHeroData.ID);
            // If no card shows the new hero, Find returns null and Drink plays the effect at the
            // player's node.
            yield return Wait.For(Drink(Array.Find(Heroes, guest => guest.HeroId == won.BaseHeroData.ID)));
            Newcomers.Present([reply.HeroUid], Newcomers.AtBanquet);
            // Holds back the farewell and the redrawing of the table until the page with the new
            // hero is gone.
            yield return Wait.Until(static () => !IsPresentingHero);
        }

        // 0 means that no guest leaves after this toast.
        if (reply.LeftHeroId > 0)
            yield return speeches.Farewell((int)reply.LeftHeroId);
        // The cards change only here, so the new hero and the leaving guest keep their places
        // during the speeches.
        InitBanquet();
        isInBanquet = false;
    }

    private IEnumerator<Wait> Drink(BanquetHero? guest)
    {
        drinkSfx.Node.SetParent(guest?.SfxNode ?? PlayerSfxNode);
        // Puts the effect at the origin of its new parent, whatever offset it had under the
        // previous guest.
        drinkSfx.Node.LocalPosition = default;
        toastSfx.Node.Active = drinkSfx.Node.Active = true;
        Audio.Play(Const.SoundEffect.BANQUET_TOAST);
        yield return Wait.RealSeconds(toastSfx.LifeTime);
        toastSfx.Node.Active = drinkSfx.Node.Active = false;
    }
}
