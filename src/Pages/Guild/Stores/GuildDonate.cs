/*
 * Offers one donation button per GiftKind and keeps the shown stocks, remaining donations and
 * history in step with the shared guild data. A click runs Give, which asks the server and then
 * continues in Thank or Refuse. Thank books the donation into the shared data itself and redraws
 * from there with ShowGifts. History lines come separately, through the event that Follow listens
 * to.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>
/// Lets the player donate to their guild. Shows the guild's resources, the donations left today, and the latest donations of all members.
/// </summary>
public sealed class GuildDonate : GuildPage
{
    public Button CloseBtn;
    public Label MyDonate;
    public GuildGift[] Gifts;
    public UIBetterWrapContent PropWrapContent;
    public Node NoHaveDonate;

    protected override void _init_()
    {
        LeaveBy(CloseBtn.Node);
        // The position in GiftKind.All selects the widget, so Gifts needs a widget for each kind.
        // Init must run before ShowGifts, which reads gift.Kind.
        foreach (var (place, kind) in GiftKind.All.Index())
            Gifts[place].Init(kind, () => Give(kind));
    }

    protected override void _prepare_()
    {
        UIUpdateTips.Instance.uiTipsGuild.IsShowDonate = true;
        ShowHistory();
    }

    protected override void Follow(Following on)
    {
        on.Show(ShowGifts);
        on.Hear(Player.OnGuildHistoryAction, news =>
        {
            // The event also reports other kinds of guild history, which don't belong in this
            // list.
            if ((GuildHistoryType)news.Type != GuildHistoryType.EnumGuildHistoryTypeContribute)
                return;
            // Inserted at the front so that the latest donation comes first.
            Guild.LegionGuildInfo.donateHisList.Insert(0, news);
            ShowHistory();
        });
    }

    protected override void Leave() => LeaveAfterReading();

    private void ShowGifts()
    {
        var level = GuildLevelDataTable.Instance.find(static row => row.Level == Guild.LegionGuildInfo.legionLevel);
        foreach (var gift in Gifts)
        {
            var type = gift.Kind.Type;
            // Limit has to be set before Stock, because the setter of Stock caps the value with
            // it: a stock of 1200 with a limit of 1000 shows 1000. Gold has no limit column here
            // and gets int.MaxValue. If the level has no table row, the limit is 0 and so is the
            // shown stock.
            gift.Limit = type switch
            {
                EnumGuildContributeType.Food => level?.FoodStoreLimit ?? 0,
                EnumGuildContributeType.Coin => level?.CoinStoreLimit ?? 0,
                _ => int.MaxValue,
            };
            gift.Stock = (int)(Guild.LegionGuildInfo.guildStoreList.Find(store => store.Type == (int)type)?.Val ?? 0);
            // No entry for this kind means that the full daily number is still left.
            gift.ShowLeft(Guild.MGuildMemberInfo.mGuildMemberConInfo.Find(entry => entry.Type == type)?.RemainTimes ?? (uint)gift.Kind.Times);
        }

        MyDonate.Text = $"{Guild.MGuildMemberInfo.remainContribution}";
    }

    private void ShowHistory()
    {
        // Unreadable entries are dropped before counting, so the "no donations" node also appears
        // if none of the entries can be shown.
        var gifts = Guild.LegionGuildInfo.donateHisList.FindAll(GuildDonateNewItem.IsReadable);
        NoHaveDonate.Active = gifts.Count == 0;
        PropWrapContent.Show(gifts, static (GuildDonateNewItem row, GuildHistoryInfo gift) => row.Init(gift));
    }

    private void Give(GiftKind kind) => this.AskWithoutErrorBox(
        MessageId.CSGuildContributeReq, new CSGuildContributeReq { Type = kind.Type }, (SCGuildContributeAck reply) => Thank(reply), error => Refuse(kind, error));

    private void Thank(SCGuildContributeAck reply)
    {
        // The kind is taken from the reply, and its widget supplies the award, the amount and the
        // effect used below.
        if (Array.Find(Gifts, gift => gift.Kind.Type == reply.Type) is not { } given)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_GUILD_DONATE_DONATEERROE"));
            return;
        }

        Tip.Say("LOC_GUILD_DONATE_DONATESUCCESS");
        Guild.MGuildMemberInfo.NoteGift(reply, given.Kind.Award);
        var stores = Guild.LegionGuildInfo.guildStoreList;
        // The guild may have no store entry for this resource yet. Then one is added, and a first
        // donation of 500 brings it from 0 to 500.
        if (stores.Find(store => store.Type == (int)reply.Type) is not { } stock)
            stores.Add(stock = new GuildStoreInfo { Type = (int)reply.Type });
        stock.Val += (uint)given.Kind.Amount;
        // Must come after both updates above, because it draws from the member data and the stores
        // that they change.
        ShowGifts();
        WorldUISfxHelper.CreateUISfx(given.Kind.Effect, given.Node, Node.Get<Panel>());
    }

    /// <summary>
    /// Explains why the server has refused a donation. If the player lacks the resource but has a box that contains it, offers to open the box
    /// instead.
    /// </summary>
    private static void Refuse(GiftKind kind, ErrorCode error)
    {
        // The last condition does work: it tries to open the box page, and the tip appears only if
        // that returns false. It is reached only when the resource is lacking.
        if (error == ErrorCode.GuildContributeTimesNotEnough)
            Tip.Say("LOC_GUILD_DONATE_TIMEERROR");
        else if (error != ErrorCode.GuildContributeResNotEnough)
            MenuHelper.ShowMessageBoxPage(Const.GetErrorCodeLoc((int)error));
        else if (!MenuHelper.TryShowGetBagItemBoxPage(kind.BoxSource))
            Tip.Say("LOC_GUILD_DONATE_NUMBERERROR");
    }
}
