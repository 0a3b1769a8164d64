using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>
/// A skill book in the list <see cref="LearnableBooks"/>, with a button to learn the skill. If the player has collected enough pages for a copy of
/// the book, there is a button to make this copy instead.
/// </summary>
public sealed class LearnableBook : Component
{
    public PropItemBox Item;
    public Node Select;
    public Label BookName;
    public Label BookDesc;
    public Label BookNum;
    public UIButtonName PrimaryBtn;
    public UIButtonName FullLevelBtn;
    public Button LearnBtn;
    public Button CompoundBtn;
    public Node CompoundTip;

    /// <summary>Shown if the hero can't learn from this book, because they already have a skill of the same kind.</summary>
    public Node CommonType;

    /// <param name="isTaken">Whether the hero already has a skill of the same kind.</param>
    /// <param name="isAtTop">Whether to describe the skill at its highest level. If false, describes it at its first level.</param>
    public void Show(LocalPropData book, HeroSkillSkillData skill, bool isTaken, bool isAtTop)
    {
        var hasPages = Player.GetSkillFragmentBySkillId(skill.ID) >= book.BasePropData.ExtraValue2;
        Item.InitItem(book.BasePropData, book.Number, numCost: -1, isExclusive: skill.IsReserved);
        BookName.Text = Util._T(skill.Name);
        BookName.Color = Const.GetItemNameColorByStar(skill.Star);
        BookDesc.Text = new SkillProgress(skill, isAtTop ? skill.MaxLevel : 1).Description;
        BookNum.Text = $"{Util._T("LOC_UI_HEROLIST_SPLIT_AWARD_NUM_TITLE")}{book.Number}";
        PrimaryBtn.SetSelectedState(!isAtTop);
        FullLevelBtn.SetSelectedState(isAtTop);
        CompoundBtn.Node.Active = CompoundTip.Active = !isTaken && hasPages;
        LearnBtn.Node.Active = BookNum.Node.Active = !isTaken && !hasPages;
        CommonType.Active = isTaken;
    }
}
