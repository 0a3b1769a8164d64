using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>What a draw costs: tokens where the player has enough that the pool takes, or else money.</summary>
public sealed class DrawPrice : Component
{
    public const int Series = 10;

    public Image Icon;
    public Label Amount;

    public static LocalPropData? Tokens => PlayerData.Instance.GetPropListOfType(ItemType.ITEM_RAFFLE_MATERIAL).FirstOrDefault();

    public static bool IsPaidInTokens(FeastPoolData pool, int draws) =>
        Tokens is { } tokens && tokens.Number >= draws && tokens.BasePropData.ExtraStr.Split(',').Contains(pool.ID.ToString(CultureInfo.InvariantCulture));

    public static int InMoney(FeastPoolData pool, int draws) => draws == 1 ? pool.OnePrice : pool.TenPrice;

    public void Show(FeastPoolData pool, int draws, bool isFree = false)
    {
        var isTokens = IsPaidInTokens(pool, draws);
        Icon.Texture = ResourceManager.getTexture(isTokens ? "UI_Prop/feastbi" : "UI_Prop/gold");
        Icon.Gray = isFree;
        Amount.Text = isFree ? Util._T("LOC_FEAST_FREE")
            : isTokens ? $"{draws}"
            : $"{InMoney(pool, draws)}";
    }
}
