using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Items;

/// <summary>
/// Shows what the player has won, one thing after the other, and takes in what else comes meanwhile. A small award only passes by: it asks for
/// no tap and holds nobody up. Only the last of several awards lets new heroes, a new level or a talk go on.
/// </summary>
public sealed class BagUseItemAwardUI : PopupPage
{
    /// <summary>So many boxes stand in the middle and come one by one; more can be scrolled.</summary>
    private const int BoxesInView = 8;
    private const float BeatSeconds = 0.2f;
    private const float PopScale = 1.5f;

    /// <summary>A small award stays until it was read.</summary>
    private const float PassingSeconds = 1.6f;
    private const float PassingSecondsPerBox = 0.3f;
    private const float PassingMargin = 30;

    private const string AwardSound = "2064";
    private const string DecompositionSound = "2031";

    /// <summary>Below the purse of the main screen, between the buttons beside it, there is so much room. For that several boxes are drawn smaller.</summary>
    private const float RoomBelowPurse = 620;
    private const float SmallestScale = 0.55f;

    private static readonly Strip overWorld = new(Scale: 0.68f, Height: 250, Pivot: 0.62f, HasNames: true);
    private static readonly Strip overPage = new(Scale: 0.5f, Height: 180, Pivot: 0.5f, HasNames: false);

    public PropItemBox AwardItemTemplate;
    public Node Collider;
    public Button TakeButton;
    public Node TakeHint;
    public Node Title;
    public Node GetAwardBGeEffect;
    public Node BioTitleObj;
    public Label BioTitleName;
    public Sprite TitleSprite;
    public ScrollView AwardView;
    public Grid AwardRoot;
    public Sprite PassingPlate;

    /// <summary>A small award passes by where it hides no buttons and can be seen to fill the purse: below the one of the main screen.</summary>
    public Node[] PassingOverWorld;
    public Node[] PassingOverWindow;

    /// <summary>In the head of a page it ends here, beside the purse. It may hide the title, which everybody knows.</summary>
    public Node PassingInTitleBar;

    private readonly List<AwardInfo> awards = [];
    private readonly List<PropItemBox> boxes = [];
    private Action? then;
    private Vector3 place;
    private int revealed;
    private bool isRevealed;
    private bool isSmall;

    /// <summary>Where it was when it was laid: the player may leave the page meanwhile, or open one.</summary>
    private (bool IsTitleBar, bool IsPage) ground;

    /// <summary>How a small award looks that passes by. The boxes stand in its pivot, and names hang below them.</summary>
    private sealed record Strip(float Scale, float Height, float Pivot, bool HasNames);

    /// <summary>It goes by itself, and what lies below it can be touched.</summary>
    public override bool IsPassing => isSmall;

    public override bool IsAside => isSmall;

    private static (bool IsTitleBar, bool IsPage) Ground => (TitleBar.IsShown, ScreenChange.OpenPages.Any());

    private int Crit => awards[0].Crit;

    protected override void _init_()
    {
        LeaveBy(Collider, AwardView.Node, TakeButton.Node);
        place = AwardView.Node.LocalPosition;
    }

    protected override void _prepare_()
    {
        awards.Clear();
        then = null;
        Take(InitialData as AwardInfo ?? new AwardInfo());
        InitShowUIKind(MenuManager.Instance.isPageShowed(Const.Menu.PAGE_BIO_HERO) || MenuManager.Instance.isPageShowed(Const.Menu.PAGE_BIO_COUNTRY_COUNTRY));
        GetAwardBGeEffect.Active = false;
        revealed = 0;
        ShowBoxes();
        StartTask(ShowEffectItem());
    }

    protected override void OnUpdate()
    {
        if (IsShowed && IsPassing && ground != Ground)
            LayStrip();
        if (!IsShowed || AwardLine.Join(Crit) is not { } more)
            return;
        Take(more);
        StopTasks();
        ShowBoxes();
        StartTask(ShowEffectItem());
        if (PageStatus == Status.SHOW)
            HoldNobodyUp();
    }

    protected override void _showEnd() => HoldNobodyUp();

    protected override void _submit_()
    {
        StopTasks();
        ClearBoxes();
        if (IsDestroyed)
            return;

        // The next page takes a picture of the screen for its ground.
        Node.Find(NODE_CONTENT)!.Active = false;
        if (!AwardLine.GoesOn)
            HandOver();
        MenuManager.Instance.sendEvent(Const.UIEvents.SPRING_DRAW_SHOW_AWARD_CLOSE);
    }

    protected override void Leave()
    {
        if (!IsPassing)
            Player.GetFriendshipList.Clear();
        base.Leave();
        this.TellGuide(Const.TutorialGuide.EVENT_BAG_USE_ITEM_HIDE);
        if (!AwardLine.GoesOn)
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_ON_HIDE_GIVE_AWARD);
        GoOn();
    }

    private void Take(AwardInfo award)
    {
        awards.Add(award);
        then += award.mAwardWrapper?.CallBack;
    }

    /// <summary>What follows a small award may already play the friendships that it finds, so none are dropped later.</summary>
    private void HoldNobodyUp()
    {
        if (!IsPassing)
            return;
        Player.GetFriendshipList.Clear();
        GoOn();
    }

    /// <summary>What waits for the awards goes on, in their order.</summary>
    private void GoOn()
    {
        var next = then;
        then = null;
        next?.Invoke();
    }

    private void HandOver()
    {
        if (!isRevealed && Player.GetHeroList.Count > 0)
            MenuHelper.ShowGetHeroList();
        else if (Player.PlayerLevelUped && !MenuManager.Instance.isPageShowed(Const.Menu.PAGE_GET_HERO))
            MenuHelper.ShowLevelUp();
    }

    /// <summary>Over a story the page names the step that was finished; the story's page writes it into the event.</summary>
    private void InitShowUIKind(bool isBio)
    {
        BioTitleObj.Active = isBio;
        TitleSprite.SpriteName = isBio ? "Bio_BagUseItem_Title" : "BagUseItemTitle";
        if (!isBio)
            return;
        var step = new Const.RefreshActivityButtonEvent("");
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BIO_STEP_COMPLETE_TEXT, step);
        BioTitleName.Text = step.PageName.Length > 0 ? Util.Fill("LOC_UI_BIO_COMPLETE_TEXT", step.PageName) : "";
    }

    private void ClearBoxes()
    {
        foreach (var box in boxes)
            box.Node.DestroyNow();
        boxes.Clear();
    }

    /// <summary>Those that the player has seen stay, with what has been added to them.</summary>
    private void ShowBoxes()
    {
        var award = new MergedAward([.. awards.Select(static info => info.Award)]);
        ClearBoxes();
        foreach (var entry in award.Boxes)
            AddBox(entry, award.GetExterNumber(entry.Type));
        SetPassing(!BioTitleObj.Active && boxes.Count <= BoxesInView && awards.TrueForAll(static info => new MergedAward(info.Award).IsSmall));
        Arrange();
    }

    private void SetPassing(bool isPassing)
    {
        isSmall = isPassing;
        PassingPlate.Node.Active = isPassing;
        foreach (var part in (ReadOnlySpan<Node>)[Collider, Title, TakeButton.Node, TakeHint])
            part.Active = !isPassing;
        AwardView.Node.Get<HitArea>()!.Enabled = !isPassing;
        AwardView.Node.LocalPosition = place;
        AwardView.Node.LocalScale = Vector3.One;
        if (isPassing)
            LayStrip();
    }

    private void LayStrip()
    {
        ground = Ground;
        var strip = ground == default ? overWorld : overPage;
        var size = new Vector2(boxes.Count * AwardRoot.CellWidth + PassingMargin, strip.Height);
        var scale = Math.Min(strip.Scale, Math.Max(SmallestScale, RoomBelowPurse / size.X));
        PassingPlate.Pivot = new Vector2(0.5f, strip.Pivot);
        PassingPlate.Size = size * scale;
        var room = ground.IsTitleBar
            ? PassingInTitleBar.LocalPosition - new Vector3(PassingPlate.Width / 2, 0, 0)
            : ClearRoom.Among(ground.IsPage ? PassingOverWindow : PassingOverWorld, PassingPlate.Area).LocalPosition;
        PassingPlate.Node.LocalPosition = room;
        AwardView.Node.LocalPosition = room;
        AwardView.Node.LocalScale = Vector3.One * scale;
        foreach (var box in boxes)
            box.Name?.Node.Active = strip.HasNames;
    }

    private void AddBox(AwardItem entry, long extra)
    {
        var type = (AwardItemType)entry.Type;
        var crit = type is AwardItemType.COIN or AwardItemType.EXP ? Crit : 1;
        var box = AwardItemTemplate.Node.Clone(AwardRoot.Node).Get<PropItemBox>()!;
        box.Node.Name = $"{boxes.Count}";
        box.Node.Active = true;
        box.InitAward(type, (int)entry.Num, (int)entry.Id, level: 1, crit, isOpenGetWay: false);
        if (extra > 0)
            box.Number?.Text = Wording.Beside($"{entry.Num}", $"+{extra}");
        if (entry.Isext == MergedAward.ExtraEntry)
            box.SetIsExt();
        box.Node.Get<Widget>()!.Alpha = boxes.Count < revealed ? 1 : 0;
        boxes.Add(box);
    }

    private void Arrange()
    {
        AwardRoot.Centered = boxes.Count <= BoxesInView;
        AwardRoot.Node.LocalPosition = new Vector3(AwardRoot.Centered ? 0 : (AwardRoot.CellWidth - AwardView.Panel.ClipSize.X) / 2, 0, 0);
        AwardRoot.Reposition();
        AwardView.ResetToStart();
    }

    private IEnumerator<Wait> ShowEffectItem()
    {
        isRevealed = false;
        yield return Wait.RealSeconds(BeatSeconds);
        GetAwardBGeEffect.Active = !IsPassing;
        Audio.Play(MenuHelper.IsDecompositionSoundDue ? DecompositionSound : AwardSound);
        MenuHelper.IsDecompositionSoundDue = false;
        while (revealed < boxes.Count)
        {
            var box = boxes[revealed].Node;
            box.Get<Widget>()!.Alpha = 1;
            if (revealed++ >= BoxesInView)
                continue;
            var size = box.LocalScale;
            box.LocalScale *= PopScale;
            Tween.Scale(box, size, BeatSeconds).Ease(Easing.OutBack).InRealTime();
            EffectPool.Play("Award/Box", Node.Find(NODE_CONTENT), Node.ToLocal(box.Position));
            yield return Wait.RealSeconds(BeatSeconds);
        }

        isRevealed = true;
        MenuHelper.ShowGetHeroList();
        if (!IsPassing)
            yield break;
        yield return Wait.RealSeconds(PassingSeconds + boxes.Count * PassingSecondsPerBox);
        Leave();
    }
}
