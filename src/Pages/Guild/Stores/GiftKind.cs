using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>
/// A kind of donation to the guild. All donations of this kind have the same amount, and a player can make only a fixed number of them per day.
/// </summary>
/// <param name="Award">Contribution points that the player earns.</param>
/// <param name="Activity">Activity points that the guild gets in addition.</param>
/// <param name="BoxSource">Identifies the boxes in the player's bag that contain the donated resource; -1 if there are no such boxes.</param>
public sealed record GiftKind(
    EnumGuildContributeType Type, string NameKey, int Times, int Amount, int Award, int Activity, Func<long> Held, int BoxSource, string Effect)
{
    private const int NoBox = -1;
    private const int FoodBox = 0;
    private const int CoinBox = 4;

    private static readonly GuildCommonData rules = GuildCommonTable.Instance.row(0);

    public static readonly GiftKind[] All =
    [
        new(EnumGuildContributeType.Food, "LOC_UI_FONT_SERIF_GUILD_CEREALS", rules.DonateProvisionsTimes, rules.DonateProvisions, rules.ProvisionsAward,
            rules.ProvisionsActivity, static () => Player.Provisions, FoodBox, WorldUISfxHelper.UI_SFX_GUILD_DONATE1),
        new(EnumGuildContributeType.Coin, "LOC_UI_FONT_SERIF_GUILD_COIN", rules.DonateNormalMoneyTimes, rules.DonateNormalMoney, rules.NormalMoneyAward,
            rules.NormalMoneyActivity, static () => Player.NormalMoney, CoinBox, WorldUISfxHelper.UI_SFX_GUILD_DONATE2),
        new(EnumGuildContributeType.Gold, "LOC_UI_FONT_SERIF_GUILD_GOLD", rules.DonateSpecialMoneyTimes, rules.DonateSpecialMoney, rules.SpecialMoneyAward,
            rules.SpecialMoneyActivity, static () => Player.SpecialMoney + Player.BindSpecialMoney, NoBox, WorldUISfxHelper.UI_SFX_GUILD_DONATE3),
    ];

    public string Name => Util._T(NameKey);
}
