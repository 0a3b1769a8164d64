/*
 * Reveals received awards one box after another, then leads on to the pages for new heroes or a
 * level-up. Opening the page builds all boxes invisibly and starts ShowEffectItem, which makes
 * them appear in turn. The player can leave before it ends, so isRevealed records whether the task
 * has already called for the hero list; if not, OpenNextPage does so when the page closes. While
 * AwardLine.GoesOn is true, closing opens no further page and doesn't send
 * EVENT_ON_HIDE_GIVE_AWARD.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Items;

/// <summary>Shows the awards that the player has just received.</summary>
public sealed class BagUseItemAwardUI : PopupPage
{
    /// <summary>Number of boxes that fit side by side; the player can scroll to any others.</summary>
    private const int BoxesInView = 8;
    /// <summary>
    /// Serves as the pause before the first box, the pause after each animated box and the length
    /// of its animation.
    /// </summary>
    private const float BeatSeconds = 0.2f;
    private const float PopScale = 1.5f;

    private const string AwardSound = "2064";
    private const string DecompositionSound = "2031";

    public PropItemBox AwardItemTemplate;
    public Node Collider;
    public Button TakeButton;
    public Node GetAwardBGeEffect;
    public Node BioTitleObj;
    public Label BioTitleName;
    public Sprite TitleSprite;
    public ScrollView AwardView;
    public Grid AwardRoot;

    private readonly List<PropItemBox> boxes = [];
    private bool isRevealed;

    private AwardInfo? Award => InitialData as AwardInfo;

    protected override void _init_() => LeaveBy(Collider, AwardView.Node, TakeButton.Node);

    protected override void _prepare_()
    {
        var award = new MergedAward(Award?.Award);
        InitShowUIKind(MenuManager.Instance.isPageShowed(Const.Menu.PAGE_BIO_HERO) || MenuManager.Instance.isPageShowed(Const.Menu.PAGE_BIO_COUNTRY_COUNTRY));
        GetAwardBGeEffect.Active = false;
        foreach (var entry in award.Boxes)
            AddBox(entry, award.GetExterNumber(entry.Type));
        Arrange();
        isRevealed = false;
        StartTask(ShowEffectItem());
    }

    protected override void _submit_()
    {
        // The task must stop before the boxes are destroyed, because it reads them by index after
        // each pause.
        StopTasks();
        foreach (var box in boxes)
            box.Node.DestroyNow();
        boxes.Clear();
        if (IsDestroyed)
            return;

        // Hide the boxes now: the next page takes a screenshot for its background, and the boxes must not be in it.
        Node.Find(NODE_CONTENT)!.Active = false;
        if (!AwardLine.GoesOn)
            OpenNextPage();
        MenuManager.Instance.sendEvent(Const.UIEvents.SPRING_DRAW_SHOW_AWARD_CLOSE);
    }

    protected override void Leave()
    {
        // Read before the page closes, so that the callback doesn't depend on InitialData
        // afterwards. It runs last, once the page has closed and the events have been sent.
        var then = Award?.mAwardWrapper?.CallBack;
        Player.GetFriendshipList.Clear();
        base.Leave();
        this.TellGuide(Const.TutorialGuide.EVENT_BAG_USE_ITEM_HIDE);
        if (!AwardLine.GoesOn)
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_ON_HIDE_GIVE_AWARD);
        then?.Invoke();
    }

    private void OpenNextPage()
    {
        // After a full reveal, ShowEffectItem has already called ShowGetHeroList, so only the
        // level-up remains. If new heroes are shown here, the level-up is not opened by this call.
        if (!isRevealed && Player.GetHeroList.Count > 0)
            MenuHelper.ShowGetHeroList();
        else if (Player.PlayerLevelUped && !MenuManager.Instance.isPageShowed(Const.Menu.PAGE_GET_HERO))
            MenuHelper.ShowLevelUp();
    }

    /// <summary>Shows the title. For a story's award, the title includes the name of the finished step.</summary>
    private void InitShowUIKind(bool isBio)
    {
        BioTitleObj.Active = isBio;
        TitleSprite.SpriteName = isBio ? "Bio_BagUseItem_Title" : "BagUseItemTitle";
        if (!isBio)
            return;
        // The event object serves as a return value: a listener can put the name of the step into
        // PageName during sendEvent, and it is read right after. If the name stays empty, the
        // title text is cleared.
        var step = new Const.RefreshActivityButtonEvent("");
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BIO_STEP_COMPLETE_TEXT, step);
        BioTitleName.Text = step.PageName.Length > 0 ? Util.Fill("LOC_UI_BIO_COMPLETE_TEXT", step.PageName) : "";
    }

    private void AddBox(AwardItem entry, long extra)
    {
        var type = (AwardItemType)entry.Type;
        // Only coins and experience are shown with the award's critical factor; other types get 1.
        var crit = type is AwardItemType.COIN or AwardItemType.EXP ? Award!.Crit : 1;
        var box = AwardItemTemplate.Node.Clone(AwardRoot.Node).Get<PropItemBox>()!;
        box.Node.Name = $"{boxes.Count}";
        box.Node.Active = true;
        box.InitAward(type, (int)entry.Num, (int)entry.Id, level: 1, crit, isOpenGetWay: false);
        // With 500 pieces and 50 extra, the label reads "500(+50)".
        if (extra > 0)
            box.Number?.Text = $"{entry.Num}(+{extra})";
        if (entry.Isext == MergedAward.ExtraEntry)
            box.SetIsExt();
        // The box stays active but transparent, so that Arrange can lay it out now and
        // ShowEffectItem only has to raise the alpha.
        box.Node.Get<Widget>()!.Alpha = 0;
        boxes.Add(box);
    }

    /// <summary>
    /// Up to 8 boxes are centred. With more, the row starts at the left edge of the view: for cells
    /// 100 wide in a view of 800, the root moves to (100 - 800) / 2 = -350, half a cell inside the
    /// edge at -400.
    /// </summary>
    private void Arrange()
    {
        AwardRoot.Centered = boxes.Count <= BoxesInView;
        AwardRoot.Node.LocalPosition = new Vector3(AwardRoot.Centered ? 0 : (AwardRoot.CellWidth - AwardView.Panel.ClipSize.X) / 2, 0, 0);
        AwardRoot.Reposition();
        AwardView.ResetToStart();
    }

    /// <summary>
    /// Reveals the boxes in real time. Boxes beyond the first 8 lie outside the view, so they turn
    /// visible without animation or pause: 10 boxes take about 0.2 + 8 × 0.2 = 1.8 seconds.
    /// </summary>
    private IEnumerator<Wait> ShowEffectItem()
    {
        yield return Wait.RealSeconds(BeatSeconds);
        GetAwardBGeEffect.Active = true;
        Audio.Play(MenuHelper.IsDecompositionSoundDue ? DecompositionSound : AwardSound);
        // The flag is shared through MenuHelper and counts for one award only; without this reset,
        // the next award would play the decomposition sound too.
        MenuHelper.IsDecompositionSoundDue = false;
        for (var i = 0; i < boxes.Count; i++)
        {
            var box = boxes[i].Node;
            box.Get<Widget>()!.Alpha = 1;
            if (i >= BoxesInView)
                continue;
            // The normal scale is saved before the box is enlarged, because the tween must shrink
            // it back to exactly this size.
            var size = box.LocalScale;
            box.LocalScale *= PopScale;
            Tween.Scale(box, size, BeatSeconds).Ease(Easing.OutBack).InRealTime();
            EffectPool.Play("Award/Box", Node.Find(NODE_CONTENT), Node.ToLocal(box.Position));
            yield return Wait.RealSeconds(BeatSeconds);
        }

        // Set before the hero list is requested, so that closing this page doesn't request it a
        // second time.
        isRevealed = true;
        MenuHelper.ShowGetHeroList();
    }
}
