/*
 * Turns taps on the bubbles above the camp's buildings into requests to the server, and shows what
 * the replies bring. Init has to run first, because it finds the bubbles and the gain numbers that
 * the other methods search and wires the clicks. Both kinds of tap end in ReqGetCampOutNews, whose
 * reply shows the collected amounts and then redraws the bubbles through UpdateHints. Requests to
 * fill a store arrive as an event, for example from FullPropsUsePanel.
 */
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Camp;

/// <summary>
/// Lets the player collect the resources that the camp's buildings have produced, by tapping the bubbles above the buildings. Can also fill the store
/// of a building immediately.
/// </summary>
public sealed class CampHarvest : CampPiece
{
    private List<CampResourceHintNode> hints = [];
    private List<CampGain> gains = [];

    /// <summary>
    /// The bubble above the area where provisions, wood, stone and iron are produced. A click on it collects everything that is ready there.
    /// </summary>
    public CampResourceHintNode ResourceHint => HintOf(CampType.NonCampType);

    /// <summary>
    /// Evaluated anew at each enumeration, so it follows the current state of the stores. The
    /// market is left out because it isn't in the valley.
    /// </summary>
    private static IEnumerable<CampType> RipeInValley => Store.All.Where(static store => store.IsInValley && store.CanBeCollected).Select(static store => store.Kind);

    public CampResourceHintNode HintOf(CampType kind) => hints.Find(hint => hint.CampType == kind)!;

    public void Init(CampUI page)
    {
        hints = page.Node.AllBelow<CampResourceHintNode>(includeInactive: true);
        gains = page.Node.AllBelow<CampGain>(includeInactive: true);
        foreach (var hint in hints)
            hint.HintNode.Click.Set(hint == ResourceHint ? OnClickAllGatherButton : () => Collect(hint.CampType));
    }

    public void UpdateHints()
    {
        var hasAny = false;
        var isAnyFull = false;
        foreach (var store in Store.All)
        {
            if (store.IsInValley)
            {
                hasAny = hasAny || store.CanBeCollected;
                isAnyFull = isAnyFull || store.IsFull;
            }
        }

        foreach (var hint in hints)
        {
            // Store.Of returns null for NonCampType, so the shared bubble takes the other branch
            // and shows the totals of the valley.
            if (Store.Of(hint.CampType) is { } store)
                hint.Show(store);
            else
                hint.Show(hasAny, isAnyFull);
        }
    }

    public void Collect(CampType kind)
    {
        if (kind == CampType.MarketCamp)
            this.TellGuide(Guide.EVENT_CAMP_CLICK_GATHER_MONEY_BUTTON);
        if (kind == CampType.FarmlandCamp)
        {
            this.TellGuide(Guide.EVENT_CAMP_CLICK_GATHER_PROVISIONS_BUTTON);
            this.TellGuide(CHAPTER_CAMPPRIVISIONS_BTN);
        }

        ReqGetCampOutNews([kind], isAll: false);
    }

    public void HideResourceAddSfx()
    {
        foreach (var gain in gains)
            gain.Hide();
    }

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_CAMP_RESOURCE_PANEL_CLOSE, HideResourceAddSfx);
        on.Hear<Const.CampReqUseFullAndUpdate>(Const.UIEvents.EVENT_CAMP_RESQUEST_USE_FULL_AND_UPDATE, ResquestUseFullAndUpdate);
    }

    private void OnClickAllGatherButton()
    {
        // Without this check, a tap with nothing ripe would send a request with an empty list.
        if (!RipeInValley.Any())
            return;
        this.TellGuide(Guide.EVENT_CAMP_CLICK_GATHER_PROVISIONS_BUTTON);
        ReqGetCampOutNews(RipeInValley, isAll: true);
    }

    private void ReqGetCampOutNews(IEnumerable<CampType> kinds, bool isAll) =>
        this.Ask(MessageId.ReqGetCampOut, new ReqGetCampOut { Type = { kinds } }, (GetCampOutAck reply) =>
        {
            // Clears the amounts of an earlier harvest, so that only the buildings in this reply
            // show a number.
            foreach (var gain in gains)
                gain.NumberNode.Active = false;
            // Type and Output are parallel lists, paired by position. For example, farmland and
            // wood with 50 and 0 show only the farmland's 50.
            foreach (var (kind, amount) in reply.Type.Zip(reply.Output).Where(static gathered => gathered.Second > 0))
                gains.Find(gain => gain.Kind == kind)?.Show(amount, HintOf(kind).Node, isAll, Page.CampResourceScript.Node.Active);
            UpdateHints();
        });

    private void ResquestUseFullAndUpdate(Const.CampReqUseFullAndUpdate order)
    {
        // With mBool set, or for a kind without a store, the event only redraws the bubbles and
        // fills nothing.
        if (order.mBool || Store.Of(order.type) is not { } store)
        {
            UpdateHints();
        }
        else if (store.IsFull)
        {
            Tell("LOC_UI_CAMP_FULL_TIPONE", store);
        }
        else
        {
            // The message, the new bubbles and the hidden buttons wait for the reply, because the
            // store is filled on the server.
            this.Ask(MessageId.ReqCampFullOutput, new ReqCampFullOutput { Type = { store.Kind } }, () =>
            {
                Tell("LOC_UI_CAMP_FULL_TIPTWO", store);
                UpdateHints();
                Page.Buttons.HideButtons();
            });
        }

        static void Tell(string key, Store store) => Tip.Say(key, Util._T(store.NameKey));
    }
}
