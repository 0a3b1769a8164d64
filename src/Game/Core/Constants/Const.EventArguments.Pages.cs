using Hufu.Game.Ui;

namespace Hufu.Game.Core;

public static partial class Const
{
    /// <summary>Offers a reward to the page that shows rewards in its own way; that page answers by clearing <see cref="isOpen"/>.</summary>
    public sealed class GiveAwardArgs(AwardInfo awardInfo, bool isOpen) : EventArgs
    {
        public AwardInfo awardInfo = awardInfo;
        public bool isOpen = isOpen;
    }

    public sealed class ChangeShopType(ShopShowUIType type, int itemId) : EventArgs
    {
        public ShopShowUIType type = type;
        public int itemId = itemId;
    }

    public sealed class ShowHintData(MenuHelper.HintDataWrapper info) : EventArgs
    {
        public MenuHelper.HintDataWrapper Info = info;
    }
}
