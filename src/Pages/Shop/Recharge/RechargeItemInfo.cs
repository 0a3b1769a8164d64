using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup.Platform;

namespace Hufu.Pages.Shop;

/// <summary>One pack of gold.</summary>
public sealed class RechargeItemInfo : Component
{
    /// <summary>The pictures of the packs, from the smallest on.</summary>
    private const int Heaps = 6;

    public Node RechargeTipObj;
    public Node GiftObj;
    public Label GiftNumberLabel;
    public Label PriceValueLabel;
    public Label GoalNumberLabel;
    public Image Heap;

    public uint Id { get; private set; }

    public void Show(PaymentShopItem offer, int place, bool showsBonus)
    {
        Id = offer.Id;
        Node.Name = $"{offer.Id}";
        Heap.Texture = ResourceManager.getTexture($"{Const.ResourcePath.PROP}gold_pack{Math.Min(place + 1, Heaps)}");
        GoalNumberLabel.Text = Util.Fill("LOC_UI_RECHARGE_GETGOAL", offer.GoalNumber);
        RechargeTipObj.Active = !offer.HasBought;
        GiftObj.Active = showsBonus && (offer.AlwaysFirst != 0 || (!offer.HasBought && offer.HasFirstBuyBonus) || offer.GiftGoalNumberAfterFirst > 0);
        GiftNumberLabel.SetNumber(offer.HasBought ? offer.GiftGoalNumberAfterFirst : offer.GiftGoalNumber);
        PriceValueLabel.Text = "";
        PriceValueLabel.Node.Active = !PlatformUtils.IsVietnam();
        PaymentManager.Instance.getItemPriceText((int)offer.Id, price =>
        {
            if (!IsDestroyed && Id == offer.Id)
                PriceValueLabel.Text = price;
        });
    }
}
