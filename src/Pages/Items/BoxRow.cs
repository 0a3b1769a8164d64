/*
 * Fills one row of a list of boxes from a stack in the bag, and passes that same stack to the
 * caller's handler when the button is clicked.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Items;

public sealed class BoxRow : Component
{
    public PropItemBox Box;
    public Label Description;
    public Button UseButton;

    public void Show(LocalPropData stack, Action<LocalPropData> use)
    {
        Box.InitItem(stack.BasePropData, stack.Number, numCost: -1, isExclusive: false);
        Description.Text = Util._T(stack.BasePropData.Desc);
        UseButton.Click.Set(() => use(stack));
    }
}
