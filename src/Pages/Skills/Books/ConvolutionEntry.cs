/*
 * Fills one row of the book list from the player's current copies and pages, and enables the
 * button only once the pages suffice.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.RedPoints;
using Hufu.Tables;

namespace Hufu.Pages.Skills;

/// <summary>Shows a skill book: how many copies the player has, and how many pages they have collected for another copy.</summary>
public sealed class ConvolutionEntry : Component
{
    public SkillFace Face;
    public Label BookNum;
    public ProgressBar PagesBar;
    public Label Pages;
    public Button CompoundBtn;
    public Node NewMark;

    public void Show(ItemPropData book)
    {
        var pages = Player.GetSkillFragmentBySkillId(book.ExtraID);
        // A book of which the player has only pages has no stack, so it counts as 0 copies.
        var held = Player.GetPropByid(book.ID)?.Number ?? 0;
        Face.Show(new SkillProgress(SkillShelf.SkillOf(book) ?? new HeroSkillSkillData { Name = book.Name }));
        BookNum.Text = $"{Util._T("LOC_UI_HEROLIST_SPLIT_AWARD_NUM_TITLE")}{held}";
        // The cast avoids integer division, and the minimum of 1 avoids division by zero: 3 of 10
        // pages give 0.3.
        PagesBar.Value = (float)pages / Math.Max(1, book.ExtraValue2);
        Pages.Text = Util.Fill("LOC_SKILL_PAGES", pages, book.ExtraValue2);
        CompoundBtn.Disabled = pages < book.ExtraValue2;
        NewMark.Active = UIUpdateTips.Instance.uiTipsBook.GetIsHaveById(book.ID);
    }
}
