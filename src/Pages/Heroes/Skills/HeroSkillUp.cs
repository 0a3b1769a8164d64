using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Heroes;

/// <summary>A panel that slides over the hero's painting and shows one of the hero's skill slots.</summary>
/// <remarks>
/// If the slot contains a skill, the player can train it with books. If the slot is empty, the panel lists the books that can fill it. If the skill
/// is still locked, the panel shows how to unlock it.
/// </remarks>
public sealed class HeroSkillUp : SubPanel
{
    private const float SlideSeconds = 0.3f;
    private const float SlideWay = 900;
    private const float HideDelay = 0.5f;
    private const float EffectDelay = 0.2f;
    private const float LuckySeconds = 1.8f;
    private const float ForgottenSeconds = 0.1f;
    private const int GoldToForget = 1;

    /// <summary>When the hero has learned a skill, an effect is played. The panel closes this many seconds before the effect ends.</summary>
    private const float LearntLead = 2;

    /// <summary>
    /// Areas that close the panel when clicked. They don't cover the skill slots, so that the player can select another slot while the panel is open.
    /// </summary>
    public Node[] ColliderObject;

    public Node Backdrop;

    /// <summary>Marks the selected slot. The hero's page moves this mark to the slot.</summary>
    public Node Mark;

    public Node TweenBackgound;
    public Node ArrowBtn;
    public Label SkillUpTitle;
    public Label BottomTip;
    public SkillFace Face;
    public Node CommonRoot;
    public Label SkillFromDescription;
    public Node NextLevel;
    public Label SkillToDescription;
    public SkillExpBar Experience;
    public Node SkillLimit;
    public Node SkillMaxRoot;
    public Node NormalRoot;
    public UIBetterWrapContent SkillBookWrapContent;
    public Node NoBooks;
    public Grid Buttons;
    public Button LevelUpBtn;

    /// <summary>Makes the hero forget the skill. This button is always hidden, so players can't use it.</summary>
    public Button ForgetBtn;

    public Node NoLockRoot;
    public Label LockCondition;
    public LearnableBooks AddSkillRoot;
    public LevelUpSkillPanelUI LevelUpSkillUI;
    public Node EffectRoot;

    /// <summary>Blocks input after the player has used books, until the server replies.</summary>
    public Node BoxColliderPanelUI;

    private readonly List<Node> effects = [];
    private List<LocalPropData> bookSkillList = [];
    private long heroUid;
    private int skillId;
    private int skillPos;

    /// <summary>Whether the player has clicked a book or the level-up button, and the server hasn't replied yet.</summary>
    private bool isLearning;

    public SkillState State { get; private set; }

    /// <summary>The skill that is shown.</summary>
    public SkillProgress Progress { get; private set; }

    private LocalHeroData? Hero => Player.GetHeroByUid(heroUid);

    public void Init(MenuHelper.SkillUpDataWrapper varData, int index) => Open(SkillState.Lock, varData.HeroUID, varData.SkillData.BaseSkillData.ID, index);

    public void InitUnLock(MenuHelper.SkillUnlockDataWrapper varData, int index) => Open(SkillState.UnLock, varData.HeroUID, varData.SkillId, index);

    public void InitAddSkill(long varHeroUID, int index) => Open(SkillState.AddSkill, varHeroUID, 0, index);

    /// <summary>Called when the player presses the back key. Closes the list of books, or the whole panel if the list isn't open.</summary>
    /// <returns>False if the panel was already hidden. The back key can then close something else.</returns>
    public bool GoBack()
    {
        if (LevelUpSkillUI.Node.Active)
            LevelUpSkillUI.OnClickCloseBtn();
        else if (IsFollowing)
            Close();
        return IsRunning;
    }

    protected override void OnWake()
    {
        foreach (var way in ColliderObject.Append(ArrowBtn))
            Events.Of(way).Click.Set(Close);
        ForgetBtn.Click.Set(OnClickForgetBtn);
        LevelUpBtn.Click.Set(() =>
        {
            isLearning = true;
            LevelUpSkillUI.InitUI(heroUid, Progress);
        });
        AddSkillRoot.Chosen = book => Use([new SelectedPropDetail { Uid = book.UID, Number = 1 }], book.BasePropData.ExtraID, skillPos);
        SkillBookWrapContent.onUpdateItem = item =>
        {
            var box = item.trans.GetInChildren<PropItemBox>(includeInactive: true)!;
            var book = bookSkillList[item.actualIndex];
            box.InitAward(AwardItemType.ITEM, book.Number, book.BasePropData.ID, isOpenGetWay: false);
            box.Icon?.Gray = book.Number == 0;
            box.Node.Get<Button>()!.Disabled = book.Number == 0;
            Events.Of(box).Click.Set(() =>
            {
                isLearning = true;
                Use([new SelectedPropDetail { Uid = book.UID, Number = 1 }], skillId);
            });
        };
    }

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_HERO_SKILL_UP_UPDATE_SHOW, (Const.HeroSkillUpLevelUp chosen) => Experience.Show(Progress, Progress.WorthOf(chosen.Items)));
        on.Hear(Const.UIEvents.EVENT_HERO_SKILL_UP_LEARN_UP_SHOW_EFFECT, (Const.HeroSkillUpLevelUp chosen) => Use(chosen.Items, skillId));
        on.Hear(Const.UIEvents.EVENT_HERO_INFO_SKILL_LEVEL_UP_EFFECT, (Const.SkillChangeData change) =>
        {
            if (change is { type: SkillState.Lock, IsLevelUp: true })
                CallLater(EffectDelay, ShowLevelUp);
        });
    }

    protected override void Refresh()
    {
        BoxColliderPanelUI.Active = false;
        var (title, tip) = State switch
        {
            SkillState.Lock => ("LOC_UI_SKILL_UP_UI_DETAIL_TITLE", "LOC_UI_SKILL_BOTTOM_TIP_DESC"),
            SkillState.UnLock => ("LOC_UI_SKILL_UP_UI_LOCK_TITLE", "LOC_UI_SKILL_BOTTOM_TIP_STAR_UP_DESC"),
            _ => ("LOC_UI_SKILL_UP_UI_LEARN_TITLE", "LOC_UI_SKILL_BOTTOM_TIP_MAX_LEVEL_DESC"),
        };
        SkillUpTitle.Text = Util._T(title);
        BottomTip.Text = Util._T(tip);
        BottomTip.Node.Active = true;
        AddSkillRoot.Node.Active = State == SkillState.AddSkill;
        CommonRoot.Active = State != SkillState.AddSkill;
        if (Hero is not { } hero)
            Close();
        else if (State == SkillState.AddSkill)
            AddSkillRoot.Show(hero);
        else
            ShowSkill(hero, fromStart: true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }

    private void Open(SkillState state, long hero, int skill, int index)
    {
        var isUp = IsRunning && IsFollowing;
        Clear();
        State = state;
        heroUid = hero;
        skillId = skill;
        skillPos = index + 1;
        isLearning = false;
        Node.Active = Backdrop.Active = true;
        StartFollowing();
        if (isUp)
            return;
        TweenBackgound.LocalPosition = Vector3.UnitX * -SlideWay;
        Tween.Move(TweenBackgound, Vector3.Zero, SlideSeconds, local: true).Ease(Easing.OutCubic);
    }

    private void Close()
    {
        StopFollowing();
        Clear();
        Backdrop.Active = BoxColliderPanelUI.Active = false;
        Tween.Move(TweenBackgound, Vector3.UnitX * -SlideWay, SlideSeconds, local: true).Ease(Easing.InCubic);
        CallLater(HideDelay, Hide);
    }

    private void Hide() => Node.Active = false;

    /// <summary>Stops the effects and delayed calls of the skill that was shown before.</summary>
    private void Clear()
    {
        CancelLater(Hide);
        CancelLater(Close);
        CancelLater(ShowLevelUp);
        Tween.StopAll(TweenBackgound);
        TweenBackgound.LocalPosition = Vector3.Zero;
        LevelUpSkillUI.Node.Active = false;
        effects.ForEach(static effect => effect.Alive()?.Destroy());
        effects.Clear();
    }

    private void ShowSkill(LocalHeroData hero, bool fromStart)
    {
        Progress = hero.FindUnlockedSkill(skillId) is { } known ? SkillProgress.Of(known)
            : new SkillProgress(HeroSkillSkillTable.Instance.findById(skillId) ?? new HeroSkillSkillData { Name = "---", Desc = "---" });
        var isAtTop = Progress.Need == null;
        Face.Show(Progress, isLocked: State == SkillState.UnLock);
        SkillFromDescription.Text = Progress.Description;
        SkillToDescription.Text = Progress.Next().Description;
        Experience.Show(Progress);
        SkillLimit.Active = Progress.Level == PlayerCommonDataTable.Instance.row(0).SkillLevelLimit;
        SkillMaxRoot.Active = isAtTop;
        NextLevel.Active = BottomTip.Node.Active = !isAtTop;
        NormalRoot.Active = !isAtTop && State == SkillState.Lock;
        NoLockRoot.Active = !isAtTop && State == SkillState.UnLock;
        LockCondition.Text = hero.GetAllWillUnlockSkill().Find(coming => coming.SkillId == skillId)?.UnlockCondition ?? "";
        if (isAtTop)
            LevelUpSkillUI.OnClickCloseBtn();
        if (!NormalRoot.Active)
            return;

        bookSkillList = SkillShelf.ToTrain(Progress.Skill).KeepPlaces(fromStart ? [] : bookSkillList);
        NoBooks.Active = bookSkillList.Count == 0;
        SkillBookWrapContent.Show(bookSkillList.Count, fromStart);
        Buttons.Reposition();
    }

    /// <summary>Asks the server to use books on the hero.</summary>
    /// <param name="skill">Id of the skill that is trained or learned.</param>
    /// <param name="place">The slot for a new skill, counted from 1. 0 if the hero already has the skill.</param>
    private void Use(List<SelectedPropDetail> books, int skill, int place = 0)
    {
        if (books.Count == 0 || !IsFollowing)
            return;
        var request = new ReqHeroUseItem
        {
            HeroId = (ulong)heroUid,
            ItemId = { books.Select(static book => (ulong)book.Uid) },
            Num = { books.Select(static book => (uint)book.Number) },
            Skillid = (uint)skill,
            Pos = (uint)place,
        };
        BoxColliderPanelUI.Active = true;
        this.Ask<HeroUserItemAck>(MessageId.ReqHeroUseItem, request, OnHeroUserItemAck, _ => BoxColliderPanelUI.Active = false);
    }

    private void OnHeroUserItemAck(HeroUserItemAck reply)
    {
        BoxColliderPanelUI.Active = false;
        if (!IsFollowing || Hero is not { } hero)
            return;
        Audio.Play(reply.IsLevelUp || State != SkillState.Lock ? HeroSounds.LevelUp : HeroSounds.ItemUsed);
        if (State != SkillState.Lock)
        {
            ShowLearnt();
            return;
        }

        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HERO_INFO_SKILL_LEVEL_UP_EFFECT, new Const.SkillChangeData(State, skillId, skillPos, reply.IsLevelUp));
        if (reply.IsCrit || reply.IsInsight)
        {
            Play(reply.IsCrit ? WorldUISfxHelper.UI_SFX_SKILL_BAOJI : WorldUISfxHelper.UI_SFX_SKILL_DUNWU, EffectRoot);
            if (!isLearning)
                CallLater(LuckySeconds, Close);
        }

        isLearning = false;
        var before = Progress.Level;
        ShowSkill(hero, fromStart: false);
        if (Progress.Level > before)
            Experience.Sparkle();
    }

    /// <summary>Plays the effect for a learned skill. Blocks input meanwhile, so that the player can't use a second book for the same slot.</summary>
    private void ShowLearnt()
    {
        BoxColliderPanelUI.Active = true;
        Play(WorldUISfxHelper.UI_SFX_STIDY_SKILL_TWO, EffectRoot);
        CallLater(Math.Max(0, Play(WorldUISfxHelper.UI_SFX_SKILL_LERAN_SKILL_LEFT, Face.SkillIcon.Node) - LearntLead), Close);
    }

    private void ShowLevelUp() => Play(WorldUISfxHelper.UI_SFX_SKILL_LEVELUP, Face.SkillIcon.Node);

    /// <returns>The duration of the effect in seconds.</returns>
    private float Play(string path, Node place)
    {
        if (WorldUISfxHelper.CreateUISfx(path, place, Node.GetInParents<Panel>()) is not { } effect)
            return 0;
        effect.DestroySelf = true;
        effects.Add(effect.Node);
        return effect.LifeTime;
    }

    private void OnClickForgetBtn()
    {
        if (Hero?.FindUnlockedSkill(skillId) is not { IsLearnSkill: true })
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_SKILL_FORGET_ERROR_TIP"));
            return;
        }

        var request = new CSForgetSkill { Herouid = (ulong)heroUid, Skillid = (uint)skillId };
        MenuHelper.ShowMessageBoxSkillPage(SkillShelf.RemainsOf(Progress), GoldToForget, Forget, Util._T("LOC_UI_SKILL_MESSAGE_BOX_FORGET_TIP"));

        void Forget() => this.Ask(MessageId.CSForgetSkill, request, () => CallLater(ForgottenSeconds, Close));
    }
}
