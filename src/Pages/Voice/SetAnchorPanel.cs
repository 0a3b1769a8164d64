/*
 * Shows the candidate when the page is prepared, and sends the appointment when the player
 * confirms. Both steps read the candidate from InitialData through Data, so the page can't work
 * without a FriendInfo. The page closes itself once the server has accepted the request.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Voice;

/// <summary>
/// Asks the player whether to make another player a speaker in their country's voice room. To open this page, pass the other player's <see
/// cref="FriendInfo"/>.
/// </summary>
public sealed class SetAnchorPanel : PopupPage
{
    private const int AnchorOffice = 1;
    private const int LongestName = 24;

    public Node BG;
    public Image Icon;
    public Label Desc;
    public Label Name;
    public Label Zi;
    public Label Rank;
    public Label Force;
    public Button ButtonCancel;
    public Button ButtonOK;

    private FriendInfo Data => (FriendInfo)InitialData!;

    protected override void _init_()
    {
        LeaveBy(BG, ButtonCancel.Node);
        ButtonOK.Click.Set(Confirm);
    }

    protected override void _prepare_()
    {
        var candidate = Data;
        // Cleared first, so that the previous candidate's picture isn't shown while the new one
        // loads.
        Icon.Texture = null;
        ResourceManager.getPlayerIcon((int)candidate.Icon, icon =>
        {
            // The page may show another candidate by the time the picture arrives; a late picture
            // is then ignored.
            if (Data == candidate)
                Icon.Alive()?.Texture = icon;
        });
        Name.Text = Util._T("LOC_UI_SETANCHORPANEL_NAME") + Util.GetNickName(candidate.Name);
        Zi.Text = Util._T("LOC_UI_SETANCHORPANEL_ZI") + Util.OnOneLine(Util.GetSecondName(candidate.Name), LongestName);
        Rank.Text = Util._T("LOC_UI_SETANCHORPANEL_LEVEL") + candidate.Rank;
        // A country id that isn't in the table leaves only the caption.
        Force.Text = Util._T("LOC_UI_SETANCHORPANEL_FORCE") + (ForceForceTable.Instance.findById((int)candidate.Force) is { } force ? Util._T(force.Name) : "");
        // Has to follow the line that sets Name.Text, because the question quotes that label.
        Desc.Text = Util.Fill("LOC_UI_SETANCHORPANEL_SET_ANCHOR_ASK", Name.Text);
    }

    private void Confirm()
    {
        Log.Info($"任命主播{Data.Name}");
        // Checked on the client first, so no request is sent for a player who is already a
        // speaker. Here Leave is handed to the message box instead of being called directly.
        if (Player.IsAnchor(Data.UserId))
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_SETANCHORPANEL_IS_ALREADY_ANCHOR"), Leave);
            return;
        }

        this.Ask(MessageId.CSNationalRoomAppointReq, new CSNationalRoomAppointReq { AppointType = AnchorOffice, CurId = Data.UserId }, () =>
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_SETANCHORPANEL_APPOINT_SUCCESS"));
            Leave();
        });
    }
}
