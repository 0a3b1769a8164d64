using System.Numerics;
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Friends;

/// <summary>
/// A group of players in the list, which can be collapsed. Online players come first. Among them, those who have sent unread messages come first.
/// </summary>
public sealed class FriendListEntry : SubPanel
{
    public Button Head;
    public Label OnlineNum;

    /// <summary>An arrow that points down while the group is open.</summary>
    public Node ShowIcon;

    public Node Tip;
    public Grid Members;
    public FriendEntryUI MemberTemplate;

    private readonly List<FriendEntryUI> rows = [];

    /// <summary>Whether the group contains blocked players instead of friends.</summary>
    public bool IsBlackList { get; set; }

    public bool IsOpen { get; set; }

    private IReadOnlyList<LocalFriendData> All => IsBlackList ? Player.BlackLists : Player.Friends;

    private IEnumerable<LocalFriendData> InOrder =>
        All.OrderByDescending(static member => member.Online).ThenByDescending(static member => Player.GetUnreadNum(member.PlayerId));

    /// <summary>Updates the group's heading and, if the group is open, the rows of its players.</summary>
    /// <param name="chosen">Id of the selected player.</param>
    /// <returns>The row of the selected player. Null if the group is closed or doesn't contain this player.</returns>
    public FriendEntryUI? Show(uint chosen, Action<FriendEntryUI> choose)
    {
        IsOpen &= All.Count > 0;
        var shown = IsOpen ? InOrder.ToList() : [];
        OnlineNum.Text = IsBlackList ? $"{All.Count}" : $"{All.Count(static member => member.Online)}/{All.Count}";
        ShowIcon.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, IsOpen ? -MathF.PI / 2 : 0);
        ShowTip();
        rows.ShowCopies(shown, MemberTemplate, Members, (row, member) =>
        {
            row.Init(member, member.PlayerId == chosen);
            Events.Of(row).Click.Set(() => choose(row));
        });

        return rows.Find(row => row.Node.Active && row.FriendData.PlayerId == chosen);
    }

    protected override void Follow(Following on) => on.Hear(Player.OnUnreadChange, ShowTip);

    private void ShowTip() => Tip.Active = !IsBlackList && Player.GetPrivateUnreadNum(0) > 0;
}
