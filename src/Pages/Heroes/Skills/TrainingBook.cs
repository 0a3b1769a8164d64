using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>A cell of <see cref="LevelUpSkillPanelUI"/>: a stack of books, and the experience that each of them gives to the skill.</summary>
public sealed class TrainingBook : Component
{
    public PropItemBox Item;
    public Node Select;
    public Label BookName;
    public Label ExpNumLabel;

    /// <summary>
    /// A ribbon for books that suit the skill and therefore give several times their usual experience. <see cref="RateLabel"/> shows the factor.
    /// </summary>
    public Node Rate;

    public Label RateLabel;

    public void Show(LocalPropData book, SkillProgress skill, bool isPicked)
    {
        var row = book.BasePropData;
        var worth = skill.WorthOf(book.BasePropData);
        var rate = skill.RateOf(book.BasePropData);
        Item.InitAward(AwardItemType.ITEM, book.Number, row.ID, isOpenGetWay: false);
        BookName.Text = Util._T(SkillShelf.SkillOf(row)?.Name ?? row.Name);
        BookName.Color = Const.GetItemNameColorByStar(row.Star);
        ExpNumLabel.Text = worth > 0 ? Wording.Gain(Util._T("LOC_EXP_NAME"), 0, worth) : "";
        Rate.Active = rate > 1;
        RateLabel.Text = $"{rate}{Util._T("LOC_UI_COMMON_BEI")}";
        Select.Active = isPicked;
    }
}
