using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Court;

/// <summary>
/// Lets the player give gifts to a hero. The gifts that this hero likes best come first. Before the player sends gifts, the page shows how much the
/// friendship will grow.
/// </summary>
public sealed class CityMansionGiftUI : HostPage
{
    /// <summary>
    /// An id that means "any gift". Used to open the page that shows how to get gifts. The design table has no row for this id, so the page uses the
    /// default row for gifts.
    /// </summary>
    private const int GiftSource = 11;

    private const int HeroClassWithStandardReplies = 1;

    public Button CloseButton;
    public Image HeroPaint;
    public Label HeroName;
    public Grid InterestRoot;
    public InterestListInterest InterestListInterest;
    public UIBetterWrapContent GiftWrapContent;
    public Node NoGifts;
    public Button GetWayBtn;
    public FriendshipBar Friendship;
    public FriendshipBar NextFriendship;
    public Button AddBtn;
    public Button SubBtn;
    public ProgressBar ItemSlider;
    public Label CurUseNumLabel;
    public Label CurRecGiftNum;
    public Label ChangeRecGiftNum;
    public Label ChangeReturnGiftNum;
    public AwardStrip LevelUpAward;
    public AwardStrip ReturnAward;
    public Button SendButton;

    private readonly List<InterestListInterest> interests = [];
    private readonly HeldAward held = new();
    private List<LocalPropData> gifts = [];
    private LocalPropData? chosen;
    private int count;

    /// <summary>Whether the player has changed how many gifts to send. If so, the chosen gift's row shows this number.</summary>
    private bool isCounted;
    private bool isAsking;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        SendButton.Click.Set(Send);
        AddBtn.Click.Set(Add);
        SubBtn.Click.Set(() => Count(Math.Max(0, count - 1)));
        GetWayBtn.Click.Set(() => MenuHelper.ShowGetWayMessageBoxUI(GiftSource, SourceItemType.HERO_GIFT, varType: AwardItemType.USER_ATTR));
        GiftWrapContent.onUpdateItem = cell => ShowGift(cell.trans.Get<GiftListGift>()!, gifts[cell.actualIndex]);
    }

    protected override void Follow(Following on)
    {
        StopGiving();
        on.Hear(Player.OnItemsChanged, ShowGifts);
        HeroName.Text = Host.Name;
        Util.SetHeroTexture(HeroPaint, Host.Class);
        var tastes = Host.Row.GiftType.Zip(Host.Row.Interest).Where(static taste => taste.Second != 1).ToList();
        interests.ShowCopies(tastes, InterestListInterest, InterestRoot, static (row, taste) => row.Show(taste.First, taste.Second));
        ReturnAward.ShowReturnGift(Host);
        ShowAnew();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_CITY_MANSION_GIFT_SEND_BTN, SendButton);
        this.TellGuide(EVENT_CITY_MANSION_GIFT_SHOW_END);
    }

    protected override void _submit_()
    {
        // If the page closes before the server has answered, show the award as soon as it arrives. Don't wait until the hero has thanked the player,
        // because the hero only does that while the page is open.
        if (isAsking)
            StopGiving();
    }

    protected override void _release() => held.StopWaiting();

    protected override void Leave() => Host.Open(Const.Menu.PAGE_CITY_MANSION_ACTION);

    private void ShowAnew()
    {
        chosen = null;
        Friendship.Show(Host.Friendship);
        CurRecGiftNum.Text = $"{Host.GiftsToday}[FEA03C]/{Host.Row.GiftDailyLimit}[-]";
        LevelUpAward.ShowNextLevel(Host, "LOC_UI_MANSION_GIFT_FRIENDSHIP_LEVELUP_AWARD");
        ShowGifts();
    }

    private void ShowGifts()
    {
        var owned = Player.GetPropListOfType(ItemType.ITEM_GIFT);
        gifts = [.. owned.OrderByDescending(gift => (int)(gift.BasePropData.ExtraValue * Host.TasteFor(gift.BasePropData)))];
        var stillChosen = gifts.Find(gift => gift.UID == chosen?.UID && gift.Number >= count);
        SendButton.Node.Active = gifts.Count > 0;
        NoGifts.Active = gifts.Count == 0;
        GiftWrapContent.Show(gifts.Count, fromStart: stillChosen == null);
        if (stillChosen == null)
            Choose(gifts.FirstOrDefault());
        else
            Preview();
    }

    private void ShowGift(GiftListGift row, LocalPropData gift)
    {
        var isChosen = gift.UID == chosen?.UID;
        row.InitGiftData(gift, Host.Class);
        row.ReturnTip.Active = BringsReturn(gift);
        row.Selected.Active = isChosen;
        if (isChosen && isCounted)
            row.GiftFriendship.Text = count == 0 ? "" : Util.Fill("LOC_UI_MANSION_GIFT_USE_NUMBER_TIP", count);
        Events.Of(row).Click.Set(() => Choose(gift));
    }

    private bool BringsReturn(LocalPropData gift) => gift.BasePropData.Star >= Host.Row.BackGiftQuality;

    private void Choose(LocalPropData? gift)
    {
        chosen = gift;
        count = gift == null ? 0 : 1;
        isCounted = false;
        Preview();
    }

    private void Add()
    {
        if (chosen == null || count >= chosen.Number)
            Count(count);
        else if (Host.GiftsToday + count < Host.Row.GiftDailyLimit)
            Count(count + 1);
        else
            Tip.Say("LOC_UI_MANSION_ACTION_REC_GIFT_MAX_LIMIT");
    }

    private void Count(int number)
    {
        count = number;
        isCounted = true;
        Preview();
    }

    private void Preview()
    {
        GiftWrapContent.UpdateAllItem();
        ItemSlider.Value = chosen is { Number: > 0 } ? (float)count / chosen.Number : 0;
        CurUseNumLabel.Text = chosen == null ? "0/0" : $"{count}[FEA03C]/{chosen.Number}[-]";
        ChangeRecGiftNum.Text = $"{Host.GiftsToday + count}/{Host.Row.GiftDailyLimit}";
        ChangeReturnGiftNum.Text = $"{(chosen != null && BringsReturn(chosen) ? count : 0)}";
        NextFriendship.Show(Host.Friendship.Moved(chosen == null ? 0 : count * GiftListGift.WorthOf(chosen, Host.Class)));
    }

    private void Send()
    {
        if (chosen is not { } gift || count == 0)
            return;
        var taste = Host.TasteFor(gift.BasePropData);
        isAsking = true;
        held.Await(takesAll: true);
        this.Ask(done => NetHelper.reqGiveHeroGift(Host.Class, [(gift.UID, count)], done), () => Thank(taste), _ => StopGiving());
        this.TellGuide(EVENT_CITY_MANSION_GIFT_CLICK_SEND_BTN);
    }

    private void StopGiving()
    {
        isAsking = false;
        held.StopWaiting();
    }

    /// <summary>Shows what the hero says about the gift, and then the award, if there is one.</summary>
    private void Thank(float taste)
    {
        var host = Host;
        var isGuided = !TutorialSystem.Instance.IsCompleteNewGuide();
        isAsking = false;
        ShowAnew();
        if (isGuided)
            host.Open("");
        var replies = DialogSendGiftDialogTable.Instance;
        var words = replies.findByClass(host.Class) ?? replies.findByClass(HeroClassWithStandardReplies);
        var dialogs = taste switch
        {
            > 1 => words?.Like,
            < 1 => words?.Dislike,
            _ => words?.Normal,
        } ?? [];
        MenuHelper.ShowDialogPage(
            dialogs.Length > 0 ? dialogs[Chance.Any.Next(dialogs.Length)] : 0, () => FriendshipGain.KeepThrough(held, GoOn), showFriendship: true, host.Class,
            bioBtnCallBack: static () => { });

        void GoOn()
        {
            if (isGuided || host.TakesNoMoreGifts)
                host.Open(Const.Menu.PAGE_CITY_MANSION_ACTION);
        }
    }
}
