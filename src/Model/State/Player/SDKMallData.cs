namespace Hufu.Game.State;

/// <summary>
/// The player's latest purchase in one of the shops. This data is sent to the platform (the service that provides accounts and payments) for its
/// statistics.
/// </summary>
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
