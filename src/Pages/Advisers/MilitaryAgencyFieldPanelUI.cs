using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Advisers;

/// <summary>Asks the player which adviser should take over a kind of work, and then calls the callback that the page was opened with.</summary>
public sealed class MilitaryAgencyFieldPanelUI : PopupPage
{
    public Node ColliderButton;
    public Button CloseButton;
    public Label Question;
    public AdviserSeat[] Seats;
    public AdviserChoice Choice;

    private MenuHelper.MilitaryFieldWrapper Order => (MenuHelper.MilitaryFieldWrapper)InitialData!;

    public override bool tryBack() => Choice.Node.Close() || base.tryBack();

    protected override void _init_() => LeaveBy(ColliderButton, CloseButton.Node);

    protected override void _prepare_()
    {
        Choice.Node.Close();
        Question.Text = Util.Fill("LOC_ADVISER_WHO", Util._T(ErrandKind.Of(Order.AgentType).NameKey));
    }

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnFieldOneChanged, Player.OnFieldInfosChanged], ShowSeats);
        ShowSeats();
    }

    private void ShowSeats()
    {
        foreach (var (card, seat) in Seats.Zip(Council.Seats))
        {
            card.Show(seat);
            card.SeatButton.Click.Set(() => Choice.Open(seat.Pos));
            card.TrustButton!.Click.Set(() => Entrust((int)seat.Pos));
        }
    }

    /// <summary>
    /// Assigns the kind of work that this page asks about to the adviser in the given seat. Then closes the page and calls its callback. If the
    /// adviser is still busy with other work, only shows a message.
    /// </summary>
    private void Entrust(int seat)
    {
        var hasTakenOver = Util.ChangeAgentField(Order.AgentType, seat);
        if (Tip.Refuses(hasTakenOver ? null : "LOC_ERROR_CODE_WorkAgenting"))
            return;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_REFRESH_FIELD_AGENT_POS);
        var goOn = Order.Confirm;
        Leave();
        goOn?.Invoke();
    }
}
