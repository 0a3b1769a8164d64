using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Items;

/// <summary>
/// Lets the player choose how many items of a stack to use, and then uses these items. If the page was opened with a callback, it only passes the
/// number to the callback.
/// </summary>
public sealed class PropsDetailUI : PopupPage
{
    public Node CloseObj;
    public Button CloseBtn;
    public PropItemBox Props;
    public Label ItemDes;
    public Slider ItemSlider;
    public Label ItemPercentage;
    public Button SubtBtn;
    public Button AddBtn;
    public Button MaxBtn;
    public Button OKBtn;

    private AmountPicker picker;

    private MenuHelper.PropsDetailDataWrapper Order => (MenuHelper.PropsDetailDataWrapper)InitialData!;

    private LocalPropData Stack => Order.Prop;

    /// <summary>The back key confirms the chosen number, while the close button and a tap outside the window cancel.</summary>
    public override bool tryBack()
    {
        Close(picker.Amount);
        return true;
    }

    protected override void _init_()
    {
        picker = new AmountPicker(ItemSlider, SubtBtn, AddBtn, MaxBtn, () => ItemPercentage.Text = $"{picker.Amount}/{Stack.Number}");
        LeaveBy(CloseObj, CloseBtn.Node);
        OKBtn.Click.Set(Use);
    }

    protected override void _prepare_()
    {
        Props.InitItem(Stack.BasePropData, Stack.Number, numCost: -1, isExclusive: false);
        ItemDes.Text = Util._T(Stack.BasePropData.Desc);
        var most = Math.Min(Stack.Number, Order.Number);
        picker.Begin(most, most);
    }

    protected override void Leave() => Close(0);

    private void Use()
    {
        if (Order.SelectInfoCallback != null)
        {
            Close(picker.Amount);
        }
        else if (Stack.BasePropData.Type == ItemType.ITEM_SELECT_ITEM)
        {
            MenuManager.Instance.showPage(Const.Menu.PAGE_SELECT_ITEM_TICKET, new MenuHelper.LongArgs(Stack.UID, picker.Amount));
            base.Leave();
        }
        else
        {
            var request = new ReqUseItem { ItemId = (ulong)Stack.UID, Num = (uint)picker.Amount };
            this.Ask(MessageId.ReqUseItem, request, OnUseItemAck, _ => base.Leave());
        }
    }

    private void OnUseItemAck()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BAG_UPDATE_LIST);
        base.Leave();
    }

    private void Close(int number)
    {
        base.Leave();
        Order.SelectInfoCallback?.Invoke(new SelectedPropDetail { Uid = Stack.UID, Number = number });
    }
}
