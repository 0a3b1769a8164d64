/*
 * Displays one player as a row and keeps it current through events. Init stores the player's data
 * and draws the row; later events redraw it from FriendData, so Init has to run before they
 * arrive.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Friends;

/// <summary>Another player in the list of friends or blocked players. Offline players are gray.</summary>
public sealed class FriendEntryUI : SubPanel
{
    public Sprite BG;
    public RulerRow Ruler;
    public Label OnlineStatusText;
    public Node NewInfoIcon;
    public Node SelectFrame;

    public LocalFriendData FriendData { get; private set; }

    public void Init(LocalFriendData friend, bool isSelected)
    {
        FriendData = friend;
        SelectFrame.Active = isSelected;
        Show();
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnUnreadChange, ShowUnread);
        on.Hear(Player.OnContactInfoUpdate, contact =>
        {
            // The event carries whichever contact has changed, so a row ignores those with another
            // id. For its own player it replaces FriendData before calling Show, which reads the
            // name details, online state and unread count from there.
            if (contact.PlayerId != FriendData.PlayerId)
                return;
            FriendData = contact;
            Show();
        });
    }

    private void Show()
    {
        Ruler.Show(FriendData.FriendInfo);
        Ruler.Alpha = FriendData.Online ? 1 : 0.6f;
        BG.Gray = !FriendData.Online;
        OnlineStatusText.Text = Util._T(FriendData.Online ? "LOC_GUILD_MEMBER_ONLINE" : "LOC_SOCIAL_OFFLINE");
        ShowUnread();
    }

    private void ShowUnread() => NewInfoIcon.Active = Player.GetUnreadNum(FriendData.PlayerId) > 0;
}
