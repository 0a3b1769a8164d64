/*
 * Shows a locked skill with its unlock conditions and the books for it, so that the player can put
 * a book into the slot and learn the skill early. The page needs a SkillUnlockDataWrapper; without
 * one it logs a warning and leaves its contents as they were.
 */
using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Skills;

/// <summary>Uses a book to unlock a skill before the hero reaches the level for it.</summary>
public sealed class SkillUnlockUI : SkillBookPage
{
    public SkillConditions Conditions;
    public BookSlots Slots;
    public Button UnlockButton;

    protected override void _init_()
    {
        base._init_();
        Events.Of(SkillBook).Click.Set(ToggleDrawer);
        UnlockButton.Click.Set(Learn);
    }

    protected override void _prepare_()
    {
        if (InitialData is not MenuHelper.SkillUnlockDataWrapper data)
        {
            Log.Warning("Page SkillUnlockUI display without value initial data");
            return;
        }

        HeroUid = data.HeroUID;
        SkillBook.Init(null);
        Face.Show(new SkillProgress(HeroSkillSkillTable.Instance.findById(data.SkillId) ?? new HeroSkillSkillData()), isLocked: true);
        Conditions.Show(Hero, data.SkillId);
        Slots.Show(data.SkillId, OnClickBook);
    }

    /// <summary>
    /// A request to leave is dropped, not postponed, while the drawer moves.
    /// </summary>
    protected override void Leave()
    {
        if (!IsDrawerMoving)
            base.Leave();
    }

    private void OnClickBook(SkillBookItem slot)
    {
        if (IsDrawerMoving)
            return;
        // The slot is emptied by _prepare_, so this is where a book gets chosen here.
        SkillBook.Init(slot.CurrentBookSkill);
        MoveDrawer(isOut: false);
    }
}
