/*
 * Fills one list from two requests: suggestions, asked for when the page starts to follow events,
 * and search results. Both answers end in Show, which sets the heading, leaves out the player and
 * decides which rows get a button.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Friends;

/// <summary>
/// Finds players by name. Until the player searches, the list suggests some players. Each player in the list can be sent a friend request.
/// </summary>
public sealed class FriendSearchUI : PopupPage
{
    public Node Background;
    public Button CloseBtn;
    public InputField Input;
    public Button SearchBtn;
    public Label Heading;
    public UIBetterWrapContent RulerWrapContent;
    public Node NobodyFound;

    protected override void _init_()
    {
        LeaveBy(Background, CloseBtn.Node);
        SearchBtn.Click.Set(Search);
        Input.Submitted.Set((_, _) => Search());
    }

    protected override void _prepare_() => Input.Value = "";

    protected override void Follow(Following on) => Recommend();

    private void Recommend() => this.Ask(MessageId.CSRecommendPlayerReq, null, (SCRecommendPlayerAck reply) => Show("LOC_FRIEND_SUGGESTIONS", reply.UserList));

    private void Search()
    {
        // A blank search brings the suggestions back. Otherwise the spaces around the name are
        // cut, so " Li " is sent as "Li".
        if (string.IsNullOrWhiteSpace(Input.Value))
            Recommend();
        else
            this.Ask(MessageId.CSFindPlayerReq, new CSFindPlayerReq { FindStr = Input.Value.Trim() }, (SCFindPlayerAck reply) => Show("LOC_FRIEND_FOUND", reply.UserList));
    }

    private void Show(string heading, IEnumerable<FriendInfo> rulers)
    {
        // The player is removed before the count, so an answer that holds only the player counts
        // as nobody found.
        var others = rulers.Where(static ruler => ruler.UserId != Player.PlayerId).ToList();
        Heading.Text = Util._T(heading);
        NobodyFound.Active = others.Count == 0;
        // A null action hides the button for players who are friends already. Zero for isBlack
        // makes this a friend request and not a block.
        RulerWrapContent.Show<FriendOfferRow, FriendInfo>(others, static (row, ruler) =>
            row.Show(ruler, Player.IsFriend(ruler.UserId) ? null : () => NetHelper.reqAddFriendOrBlack(ruler.UserId, isBlack: 0)));
    }
}
