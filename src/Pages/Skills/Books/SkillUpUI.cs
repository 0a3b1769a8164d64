/*
 * Compares a skill's present level with the next one and spends books to raise it. Choose puts a
 * book into the slot and updates the insight chance, and Use sends it off with OnHeroUserItemAck
 * as the handler of the reply. That handler plays the effects first and calls UpdateSkillAfterUp
 * when they end. The field shown keeps the progress on display, which lags behind the hero's data
 * until UpdateSkill runs.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Skills;

/// <summary>Raises the level of a skill with books. A book can also give the hero an insight, which completes the current level at once.</summary>
public sealed class SkillUpUI : SkillBookPage
{
    public SkillFace From;
    public SkillFace To;
    public SkillExpBar Experience;
    public Label SkillDunWuNumber;
    public SkillConditions Conditions;
    public SkillUpBookList BookList;
    public Button ShowButton;
    public Button SkillUpButton;
    public Node LuckRoot;
    public Node LevelRoot;

    private SkillProgress shown = new(new HeroSkillSkillData());

    /// <summary>
    /// Looks the skill up again in the hero's data. If the hero doesn't have it, the progress on
    /// display is kept.
    /// </summary>
    private SkillProgress Present => Hero.FindUnlockedSkill(shown.Skill.ID) is { } skill ? SkillProgress.Of(skill) : shown;

    protected override void _init_()
    {
        base._init_();
        Events.Of(SkillBook).Click.Set(() => BookList.Show(shown.Skill.ID));
        BookList.Callback = slot => Choose(slot.CurrentBookSkill);
        ShowButton.Click.Set(ToggleDrawer);
        SkillUpButton.Click.Set(OnClickSkillUpButton);
    }

    protected override void _prepare_()
    {
        // Done before the data check, so the list is closed even if the page opens without data.
        BookList.Node.Active = false;
        if (InitialData is not MenuHelper.SkillUpDataWrapper data)
        {
            Log.Warning("Page SkillUpUI display without value initial data");
            return;
        }

        HeroUid = data.HeroUID;
        shown = SkillProgress.Of(data.SkillData);
        SkillBook.Init(null);
        UpdateSkill();
    }

    protected override void _restore(ActionResult ended)
    {
        UpdateSkill();
        base._restore(ended);
    }

    protected override void _submit_()
    {
        base._submit_();
        // Drops a refresh still waiting from the previous book, so that it can't enable input or
        // redraw the page during this request.
        CancelLater(UpdateSkillAfterUp);
    }

    private void UpdateSkill()
    {
        shown = Present;
        Face.Show(shown);
        From.Show(shown);
        // Need is null when the skill can't be raised further; both sides then show the same level
        // and the button is disabled.
        To.Show(shown.Need == null ? shown : shown.Next());
        Experience.Show(shown);
        Conditions.Show(Hero, shown.Skill.ID);
        SkillUpButton.Disabled = shown.Need == null;
        // Keeps the same book chosen while copies are left. When the last one is used up, or no
        // book was chosen, the slot is emptied.
        Choose(Player.GetPropByUid(SkillBook.CurrentBookSkill?.UID ?? 0) is { Number: > 0 } left ? left : null);
    }

    private void Choose(LocalPropData? book)
    {
        SkillBook.Init(book);
        var chance = shown.InsightChance(Hero.Luck, book?.BasePropData);
        SkillDunWuNumber.Text = Wording.Value(Util._T("LOC_UI_COMMON_SLIDER_DUNWU"), $"{chance:G7}%");
    }

    private void OnClickSkillUpButton()
    {
        if (SkillBook.CurrentBookSkill is { } book)
            Use(book, OnHeroUserItemAck);
        else
            BookList.Show(shown.Skill.ID);
    }

    /// <summary>
    /// Plays the effects after a book was used. The data of the skill and the bag is already up to date, because the server sends it before this
    /// reply.
    /// </summary>
    private void OnHeroUserItemAck(HeroUserItemAck reply)
    {
        if (reply.IsCrit)
            Play(WorldUISfxHelper.UI_SFX_SKILL_BAOJI, LuckRoot);
        if (reply.IsInsight)
            Play(WorldUISfxHelper.UI_SFX_SKILL_DUNWU, LuckRoot);
        disableInput();
        // The field shown still holds the level from before the book. Going from level 3 to 5
        // gives 2, shown as "+2"; 0 means that only experience was gained.
        var gained = Present.Level - shown.Level;
        var effect = gained == 0 ? Play(WorldUISfxHelper.UI_SFX_SKILL_UP, Face.SkillIcon.Node) : Play(WorldUISfxHelper.UI_SFX_SKILL_LEVEL_UP, LevelRoot);
        effect?.Node.GetInChildren<Label>()?.Text = $"+{gained}";
        // Without an effect the delay is 0, but the refresh still has to run because it enables
        // input again.
        CallLater(effect?.LifeTime ?? 0, UpdateSkillAfterUp);
    }

    private void UpdateSkillAfterUp()
    {
        enableInput();
        UpdateSkill();
        Experience.Sparkle();
    }
}
