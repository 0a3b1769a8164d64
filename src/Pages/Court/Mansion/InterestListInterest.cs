using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>A kind of gift that a hero likes or dislikes.</summary>
public sealed class InterestListInterest : Component
{
    public Label GiftType;
    public Node Like;
    public Node Dislike;

    public void Show(int kind, float interest)
    {
        GiftType.Text = Util._T(ItemGiftTypeTable.Instance.findById(kind)?.Name ?? "");
        Like.Active = interest > 1;
        Dislike.Active = interest < 1;
    }
}
