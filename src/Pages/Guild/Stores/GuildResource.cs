/*
 * Draws the guild's stock of food, coins and gold from the shared guild data, with limits from the
 * table row of the guild's level. A null limit means unlimited, which is how gold is shown.
 */
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>The guild's treasury. For each resource, shows the amount, today's income and the limit.</summary>
public sealed class GuildResource : GuildTab
{
    public GuildStock Food;
    public GuildStock Coin;
    public GuildStock Gold;

    protected override void Follow(Following on) => on.Show(ShowStores);

    private void ShowStores()
    {
        var level = GuildLevelDataTable.Instance.find(static row => row.Level == Guild.LegionGuildInfo.legionLevel);
        Show(Food, EnumGuildContributeType.Food, level?.FoodStoreLimit);
        Show(Coin, EnumGuildContributeType.Coin, level?.CoinStoreLimit);
        Show(Gold, EnumGuildContributeType.Gold, null);
    }

    private static void Show(GuildStock stock, EnumGuildContributeType kind, int? limit)
    {
        // A resource without an entry is shown as 0. The substitute isn't added to the shared
        // list.
        var store = Guild.LegionGuildInfo.guildStoreList.Find(entry => entry.Type == (int)kind) ?? new GuildStoreInfo();
        stock.Number.Text = Util.GetNumber(store.Val);
        stock.Today.Text = $"+{store.TodayVal}";
        stock.MaxNumber.Text = limit == null ? Util._T("LOC_UI_COMMON_MORE") : Util.Fill("LOC_UI_GUILDRESOURCE_STOCK_LIMIT", Util.GetNumber(limit.Value));
        // Comparing with a null limit gives false, so the hint stays hidden for unlimited
        // resources.
        stock.MaxTips.Active = store.Val >= limit;
        stock.Share.Node.Active = limit != null;
        // The cast avoids integer division: 250 of 1000 gives 0.25, not 0. A limit of null or 0
        // gives 0 without dividing.
        stock.Share.Value = limit > 0 ? (float)store.Val / limit.Value : 0;
    }
}
