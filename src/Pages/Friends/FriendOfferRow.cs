using Hufu.Engine;
using NetMsg;

namespace Hufu.Pages.Friends;

/// <summary>Another ruler who may become a friend.</summary>
public sealed class FriendOfferRow : Component
{
    public RulerRow Ruler;
    public Button AcceptBtn;

    /// <summary>Only where somebody else has asked.</summary>
    public Button? DeclineBtn;

    /// <param name="accept">Null when there is nothing to accept.</param>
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
