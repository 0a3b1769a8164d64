using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// The page on which the player recruits random heroes. The heroes come from pools: one for all countries, one for the player's country, and
/// temporary ones.
/// </summary>
public sealed class DrawsUI : PopupPage
{
    private const float SecondsPerTurn = 2;

    public UIBetterWrapContent HallWrapContent;
    public Node BackButton;
    public Label TokenLabel;

    private List<FeastPoolData> pools = [];
    private FeastPoolData? lastPool;
    private int turn;

    /// <summary>The visible hero pools, from left to right.</summary>
    public IEnumerable<DrawHall> Halls => HallWrapContent.Items
        .Where(static item => item.trans.Active)
        .OrderBy(static item => item.actualIndex)
        .Select(static item => item.trans.Get<DrawHall>()!);

    private static UITipsFeast Times => UIUpdateTips.Instance.uiTipsFeast;

    /// <summary>
    /// The hero pool that will change its picture next. Every few seconds, one pool shows a picture of another hero. The pools take turns. Null if
    /// there are no pools.
    /// </summary>
    private DrawHall? HallInTurn => Halls.ToList() is { Count: > 0 } halls ? halls[turn % halls.Count] : null;

    private static FeastPoolData? ForcePool => FeastPoolTable.Instance.findByTypeAFId(FeastFreeConditionType.FORCE, Player.ForceId);

    protected override void _init_()
    {
        LeaveBy(BackButton);
        HallWrapContent.onUpdateItem = Fill;
    }

    protected override void _prepare_() => AudioManager.Instance.EnterAudioBus(AudioBus.FEAST);

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnItemsChanged, ShowPrices);
        on.Hear(DrawResult.Seen, OnResultSeen);
        on.Hear(FeastResult.DrawOne, () => Draw(lastPool, 1));
        on.Hear(FeastResult.DrawTen, () => Draw(lastPool, DrawPrice.Series));
        on.Every(1, ShowPrices);
        on.Every(SecondsPerTurn, ShowNextGuest);
        ShowPools(fromStart: true);
        AskForTimes();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Const.TutorialGuide.DATA_CITY_FEAST_BACK_BTN, BackButton);
        this.ShowGuide(Const.TutorialChapter.CHAPTER_FEAST_START_BTN, Halls.FirstOrDefault()?.OneButton.Node);
        var ofForce = Halls.FirstOrDefault(static hall => hall.Pool == ForcePool);
        this.ShowGuide(Const.TutorialGuide.DATA_CITY_FEAST_FORCE_HERO_RECRUIT_BTN, ofForce?.OneButton.Node);
        this.TellGuide(Const.TutorialGuide.EVENT_CITY_FEAST_SHOW_END);
        this.TellGuide(Const.TutorialChapter.CHAPTER_FEAST_GRID);
    }

    protected override void _submit_()
    {
        lastPool = null;
        AudioManager.Instance.LeaveAudioBus(AudioBus.FEAST);
        MenuManager.Instance.hidePage(DrawResult.Page);
        MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_MINIUI_EVENT);
    }

    protected override void Leave()
    {
        this.TellGuide(Const.TutorialGuide.EVENT_CITY_FEAST_CLICK_BACK_BTN);
        base.Leave();
    }

    /// <summary>
    /// Shows another hero in the picture of one hero pool. The pools take turns, so the next call changes the picture of the next pool. Heroes that
    /// other pools already show are skipped if possible. A pool that has closed keeps its picture.
    /// </summary>
    private void ShowNextGuest()
    {
        if (HallInTurn is not { } hall)
            return;
        hall.ShowNextGuest(GuestsBeside(hall));
        turn++;
        ExpectNextGuest();
    }

    /// <summary>Preloads the portrait of the hero that the page will show next.</summary>
    private void ExpectNextGuest()
    {
        if (HallInTurn is { } hall)
            hall.ExpectNextGuest(GuestsBeside(hall));
    }

    private HashSet<int> GuestsBeside(DrawHall hall) => [.. Halls.Where(other => other != hall).Select(static other => other.Guests.Shown)];

    private void AskForTimes() => Times.ShowRedPoint(() =>
    {
        if (!IsDestroyed && IsShowed)
            ShowPools(fromStart: false);
    });

    private void ShowPools(bool fromStart)
    {
        var table = FeastPoolTable.Instance;
        var limited = Times.mLimitActivityId.Where(static id => Times.GetOpenTime(id) > 0).Select(id => table.findById(id));
        pools = [.. limited.Prepend(ForcePool).Prepend(table.findById(Times.mWorldPoolId)).OfType<FeastPoolData>().Distinct()];
        HallWrapContent.Show(pools.Count, fromStart);
        ExpectNextGuest();
        ShowPrices();
    }

    private void Fill(UIBetterWrapContent.WrapItem item)
    {
        var hall = item.trans.Get<DrawHall>()!;
        hall.Show(pools[item.actualIndex], GuestsBeside(hall));
        hall.PoolButton.Click.Set(() => MenuManager.Instance.showPage(Const.Menu.PAGE_FEAST_POOL, hall.Pool.ID));
        hall.TenButton.Click.Set(() => Draw(hall.Pool, DrawPrice.Series));
        hall.OneButton.Click.Set(() =>
        {
            if (hall.Pool == ForcePool)
                this.TellGuide(Const.TutorialGuide.EVENT_CITY_FEAST_FORCE_HERO_CLICK_RECRUIT_BTN);
            this.TellGuide(Const.TutorialChapter.CHAPTER_FEAST_START_BTN);
            Draw(hall.Pool, 1);
        });
    }

    private void ShowPrices()
    {
        TokenLabel.Text = Util.GetNumber(DrawPrice.Tokens?.Number ?? 0);
        foreach (var hall in Halls)
            hall.ShowPrices();
    }

    private void Draw(FeastPoolData? pool, int draws)
    {
        if (pool == null)
            return;
        if (!DrawPrice.IsWithinMeans(pool, draws))
        {
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(pool.PriceType);
            return;
        }

        lastPool = pool;
        var isFree = DrawPrice.IsFree(pool, draws);
        var request = new ReqRaffleHero { Id = (uint)pool.ID, Num = (uint)draws };
        MenuManager.Instance.Ask(MessageId.ReqRaffleHero, request, (RaffleHeroAck reply) =>
        {
            if (isFree)
                DrawPrice.EndFreeDraw(pool);
            if (IsShowed)
                UITipsFeast.ShowFeastResult(reply.HeroUId, pool.ID, isShowContinue: true);
            else
                Newcomers.Present(reply.HeroUId, Newcomers.ByDraw);
        });
    }

    /// <summary>
    /// Closes the result of a draw, and then requests the times of the free draws. An earlier request would cover the result with a waiting page.
    /// </summary>
    private void OnResultSeen()
    {
        MenuManager.Instance.hidePage(DrawResult.Page);
        AskForTimes();
    }
}
