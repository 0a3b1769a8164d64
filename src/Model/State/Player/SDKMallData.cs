namespace Hufu.Game.State;

/// <summary>One purchase in a shop, as the platform wants it told.</summary>
public sealed class SDKMallData
{
    public string ShopType { get; set; } = "";

    public string MoneyType { get; set; } = "";

    public string ItemID { get; set; } = "";

    public string ItemNumBef { get; set; } = "";

    public string BuyNum { get; set; } = "";

    public string CostNum { get; set; } = "";

    internal string[] Texts => [ShopType, MoneyType, ItemID, ItemNumBef, BuyNum, CostNum];
}
