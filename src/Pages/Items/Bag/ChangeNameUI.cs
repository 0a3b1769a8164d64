/*
 * Asks for a new name and sends it to the server together with the card that pays for it. The type
 * of the card passed as InitialData decides whether the player or the guild is renamed, and with
 * it the hint, the length limit and the checks. The button and the submit action of the input
 * field both end in Rename, which closes the page only once the request has succeeded.
 */
using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Items;

/// <summary>Changes the name of the player or of their guild. This costs one renaming card.</summary>
public sealed class ChangeNameUI : PopupPage
{
    public Node ColliderBackground;
    public Button CloseButton;
    public PropItemBox Item;
    public Label Rule;
    public InputField NameInput;
    public Button OkButton;

    private LocalPropData Card => (LocalPropData)InitialData!;

    private bool IsOwnName => Card.BasePropData.Type == ItemType.ITEM_CHANGE_NAME;

    protected override void _init_()
    {
        LeaveBy(ColliderBackground, CloseButton.Node);
        OkButton.Click.Set(Rename);
        NameInput.Submitted.Set(_ => Rename());
    }

    /// <summary>
    /// Sets everything that depends on the card at each opening, and empties the input so that no
    /// earlier name remains.
    /// </summary>
    protected override void _prepare_()
    {
        Item.InitItem(Card.BasePropData, Card.Number, numCost: -1, isExclusive: false);
        Rule.Text = IsOwnName ? $"{Util.Fill("LOC_BAG_NAME_NOW", Player.PlayerName)}\n{NameRules.Current.LengthText}" : Util._T(Card.BasePropData.Desc);
        NameInput.Limit = IsOwnName ? NameRules.Current.Most : NameRules.MostOfGuild;
        NameInput.TakesSpaces = !IsOwnName;
        NameInput.Value = "";
    }

    protected override void _showEnd() => NameInput.Focus();

    private void Rename()
    {
        var name = NameInput.Value.Trim();
        // A guild name is checked against these rules only if it is empty, to get the message for
        // a missing name; its length is limited by the input field alone.
        if ((IsOwnName || name.Length == 0) && NameRules.Current.FindFault(name) is { } fault)
        {
            MenuHelper.ShowMessageBoxPage(fault);
            return;
        }

        if (Util.IsFilterShowChat(name))
            return;
        this.Ask(MessageId.ReqUseItem, new ReqUseItem { ItemId = (ulong)Card.UID, Num = 1, Name = ByteString.CopyFromUtf8(name) }, () =>
        {
            Tip.Say("LOC_BAG_NAME_DONE", name);
            Leave();
        });
    }
}
