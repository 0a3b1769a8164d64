namespace Hufu.Game.State;

/// <summary>Data about a purchase for the platform's statistics.</summary>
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
