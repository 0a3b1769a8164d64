using Hufu.Engine;
using NetMsg;

namespace Hufu.Pages.Friends;

/// <summary>A player in a list, with a button to send or accept a friend request.</summary>
public sealed class FriendOfferRow : Component
{
    public RulerRow Ruler;
    public Button AcceptBtn;

    /// <summary>Only exists in the list of friend requests.</summary>
    public Button? DeclineBtn;

    /// <param name="accept">Called when the button is clicked; null hides the button.</param>
    public void Show(FriendInfo ruler, Action? accept, Action? decline = null)
    {
        Ruler.Show(ruler);
        AcceptBtn.Node.Active = accept != null;
        if (accept != null)
            AcceptBtn.Click.Set(accept);
        if (decline != null)
            DeclineBtn?.Click.Set(decline);
    }
}
