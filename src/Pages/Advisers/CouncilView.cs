using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Pages.Advisers;

/// <summary>
/// Shows the player's advisers, and a list of all kinds of work that advisers can do. The list also shows the progress of current work.
/// </summary>
public sealed class CouncilView : SubPanel
{
    public AdviserSeat[] Seats;
    public UIBetterWrapContent ErrandWrapContent;

    /// <summary>The kind of work that the page was opened for. Its row is marked.</summary>
    internal WorkAgentType? Wanted { get; set; }

    private AdviserChoice Choice => Node.GetInParents<MilitaryGuidePanelUI>()!.Choice;

    protected override void Follow(Following on) => on.Hear([Player.OnFieldOneChanged, Player.OnFieldInfosChanged, Player.OnHeroesChanged], Refresh);

    protected override void Refresh()
    {
        foreach (var (card, seat) in Seats.Zip(Council.Seats))
        {
            card.Show(seat);
            card.SeatButton.Click.Set(() => Choice.Open(seat.Pos));
        }

        List<(ErrandKind Kind, WorkAgentEvent? Errand)> rows =
            [.. ErrandKind.All.SelectMany(static kind => Council.Errands(kind.Type).DefaultIfEmpty().Select(errand => (kind, errand)))];
        ErrandWrapContent.Show(rows, (ErrandRow row, (ErrandKind Kind, WorkAgentEvent? Errand) entry) =>
            row.Show(entry.Kind, entry.Errand, Wanted == entry.Kind.Type, BeginningOf(entry.Kind.Type)));
    }

    private static int Held(ItemType order) => Player.GetPropListOfType(order).FirstOrDefault()?.Number ?? 0;

    private Action? BeginningOf(WorkAgentType type) => type switch
    {
        WorkAgentType.Quest => () => WithAdvisers(() => Entrust(type, SendForQuests)),
        WorkAgentType.Gather => static () => WithAdvisers(static () =>
            MenuHelper.ShowPlayerResourceChoosePage(Const.Menu.PAGE_MILITARYGUIDE, 0, ResType: (int)Tables.ResourceType.RESOURCE_PROVISIONS)),
        _ => null,
    };

    private static void WithAdvisers(Action goOn)
    {
        if (!Tip.Refuses(Player.IsHaveAgent ? null : "LOC_ADVISER_NOBODY"))
            goOn();
    }

    /// <summary>
    /// Calls <paramref name="goOn"/> if an adviser is responsible for this kind of work. Otherwise, first asks the player to choose an adviser for
    /// it.
    /// </summary>
    private static void Entrust(WorkAgentType type, Action goOn)
    {
        if (Util.FieldAgentPos(type) != 0)
            goOn();
        else
            MenuManager.Instance.showPage(Const.Menu.PAGE_MILITARY_AGENCY_FIELD, new MenuHelper.MilitaryFieldWrapper(type, goOn));
    }

    /// <summary>Sends out an adviser to do as many quests as possible. Each quest uses up a decree or an order.</summary>
    private void SendForQuests()
    {
        if (Util.GetAgencyData(WorkAgentType.Quest) is not { } adviser)
            return;
        var plan = new WorkAgentQuestParam
        {
            Govnum = (uint)Math.Min(adviser.GovQuestNum, Held(ItemType.ITEM_GOVERNMENT_DECREE)),
            Milnum = (uint)Math.Min(adviser.MilQuestNum, Held(ItemType.ITEM_MILITARY_ORDER)),
            Pos = (uint)Util.FieldAgentPos(WorkAgentType.Quest),
        };
        if (!Tip.Refuses(plan.Govnum + plan.Milnum > 0 ? null : "LOC_ADVISER_NO_ORDERS"))
            this.Ask(MessageId.WorkAgentEventSet, new WorkAgentEventSet { Type = WorkAgentType.Quest, Quest = plan });
    }
}
