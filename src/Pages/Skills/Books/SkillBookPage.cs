using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Skills;

/// <summary>Base of the windows in which the player selects a book and uses it on a hero. The books are in a drawer beside the window.</summary>
public abstract class SkillBookPage : PopupPage
{
    protected const string SHOW_ANIM_NAME = "skill_up_in";
    private const string SHOW_BOOK_ANIM_NAME = "skill_up_show_book";

    /// <summary>
    /// When a hero learns a skill, an effect plays. The skill's icon lights up this many seconds before the effect ends. The page closes this many
    /// seconds after the effect has ended.
    /// </summary>
    private const float LearntMargin = 1;

    public Node ColliderObject;
    public Node CloseButton;
    public SkillFace Face;

    /// <summary>Slot for the selected book.</summary>
    public SkillBookItem SkillBook;

    public bool IsDrawerOut { get; private set; }

    public bool IsDrawerMoving { get; private set; }

    protected long HeroUid { get; set; }

    protected LocalHeroData Hero => Player.GetHeroByUid(HeroUid) ?? new LocalHeroData();

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton);
        setAnimationTransition(TRANSITION_SHOW, SHOW_ANIM_NAME);
        setCustomTransition(TRANSITION_HIDE, ended =>
        {
            UIAnimationController.Get(Node).stop();
            if (IsDrawerOut)
                MoveDrawer(isOut: false, FadeOut);
            else
                FadeOut();

            void FadeOut() => playAnimationTransition('@' + SHOW_ANIM_NAME, () => ended());
        });
    }

    protected override void _submit_()
    {
        CancelLater(ChangeIcon);
        CancelLater(CloseUI);
    }

    protected void ToggleDrawer()
    {
        if (!IsDrawerMoving)
            MoveDrawer(!IsDrawerOut);
    }

    protected void MoveDrawer(bool isOut, Action? then = null)
    {
        IsDrawerMoving = true;
        playAnimationTransition(isOut ? SHOW_BOOK_ANIM_NAME : '@' + SHOW_BOOK_ANIM_NAME, () =>
        {
            IsDrawerMoving = false;
            IsDrawerOut = isOut;
            then?.Invoke();
        });
    }

    /// <summary>Takes one book from the stack and uses it on the hero.</summary>
    protected void Use(LocalPropData book, Action<HeroUserItemAck> then) =>
        this.Ask(MessageId.ReqHeroUseItem, new ReqHeroUseItem { HeroId = (ulong)HeroUid, ItemId = { (ulong)book.UID }, Num = { 1 } }, then);

    /// <summary>
    /// Teaches the hero the selected book, plays an effect and closes the page. If no book is selected, opens the drawer with the books instead.
    /// </summary>
    protected void Learn()
    {
        if (SkillBook.CurrentBookSkill is not { } book)
        {
            ToggleDrawer();
            return;
        }

        Use(book, _ =>
        {
            disableInput();
            var seconds = Play(WorldUISfxHelper.UI_SFX_STUDY_SKILL, Face.SkillIcon.Node)?.LifeTime ?? LearntMargin;
            CallLater(seconds - LearntMargin, ChangeIcon);
            CallLater(seconds + LearntMargin, CloseUI);
        });
    }

    protected SfxAboveUI? Play(string path, Node place)
    {
        var effect = WorldUISfxHelper.CreateUISfx(path, place, Node.Get<Panel>());
        effect?.DestroySelf = true;
        return effect;
    }

    private void ChangeIcon() => Face.SkillIcon.Gray = false;

    private void CloseUI() => MenuManager.Instance.hidePage(PageName);
}
