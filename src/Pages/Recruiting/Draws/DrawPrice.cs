using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>Shows the price of a draw. Free draws are used first, then tokens, then gold.</summary>
public sealed class DrawPrice : Component
{
    public const int Series = 10;

    public Image Icon;
    public Label Amount;

    public static LocalPropData? Tokens => Player.GetPropListOfType(ItemType.ITEM_RAFFLE_MATERIAL).FirstOrDefault();

    private static UITipsFeast Times => UIUpdateTips.Instance.uiTipsFeast;

    public static bool IsFree(FeastPoolData pool, int draws) => draws == 1 && pool.HasFreeTimes && Times.GetLeftTime(pool.ID) == 0;

    public static bool IsWithinMeans(FeastPoolData pool, int draws) => Util.sHasEnoughMoney(pool.PriceType, InMoney(pool, draws));

    /// <summary>
    /// Starts a countdown of one day until the next free draw of a pool. Call this when the player has used the current free draw. Later, the server
    /// sends the exact time, which replaces the countdown.
    /// </summary>
    public static void EndFreeDraw(FeastPoolData pool) => Times.SetLeftTime(pool.ID, (int)TimeSpan.FromDays(1).TotalSeconds);

    public void Show(FeastPoolData pool, int draws)
    {
        var isFree = IsFree(pool, draws);
        var isTokens = IsPaidInTokens(pool, draws);
        Icon.Texture = ResourceManager.getTexture(isTokens ? "UI_Prop/feastbi" : "UI_Prop/gold");
        Icon.Gray = isFree;
        if (isFree)
            Amount.Text = Util._T("LOC_FEAST_FREE");
        else
            Amount.Text = $"{(isTokens ? draws : InMoney(pool, draws))}";
    }

    /// <summary>Returns the price in gold; 0 for a draw that is free or paid with tokens.</summary>
    private static int InMoney(FeastPoolData pool, int draws)
    {
        if (IsFree(pool, draws) || IsPaidInTokens(pool, draws))
            return 0;
        return draws == 1 ? pool.OnePrice : pool.TenPrice;
    }

    private static bool IsPaidInTokens(FeastPoolData pool, int draws) =>
        Tokens is { } tokens && tokens.Number >= draws && tokens.BasePropData.ExtraStr.Split(',').Contains(pool.ID.ToString(CultureInfo.InvariantCulture));
}
