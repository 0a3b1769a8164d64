/*
 * Switches between three tabs. Current wars come straight from WorldData, while the past wars and
 * the chronicle are both built from one kind of server answer. Tab clicks, war changes and
 * ShowHistory all go through Choose, which records the tab, hides the lists, and then fills the
 * list or asks for the log. Fill turns on the part that has its records. When opened with
 * PastWars, the page starts on the history and leads back to the earlier war on closing.
 */
using Cacheproto;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Wars;

/// <summary>Lists the current and the past wars of the world. A third list shows when wars were declared and cities captured.</summary>
public sealed class WorldWarListUI : PopupPage
{
    private const int Current = 0;
    private const int History = 1;
    private const int Chronicle = 2;

    public Node ColliderObject;
    public Node CloseButton;
    public Button AssistantButton;
    public UIButtonName[] Tabs;
    public Node Wars;
    public Node Lines;
    public UIBetterWrapContent WarWrapContent;
    public UIBetterWrapContent LineWrapContent;
    public Node Nothing;
    public Widget Scene;

    private int tab;

    public void ShowHistory() => Choose(History);

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        UIButtonName.LetChoose(Tabs, Choose);
        AssistantButton.Click.Set(static () => MenuManager.Instance.showPage(Const.Menu.PAGE_ASSISTANT));
    }

    /// <summary>
    /// Only picks the tab; Follow fills it through Choose.
    /// </summary>
    protected override void _prepare_() => tab = InitialData is PastWars ? History : Current;

    protected override void Follow(Following on)
    {
        on.Hear(WorldData.Instance.OnWorldWarChanged, () => Choose(tab));
        Choose(tab);
    }

    protected override void Leave()
    {
        base.Leave();
        // WorldWarUI hands over its own data here, so the reopened page gets back its stage and
        // any result stored in it.
        if (InitialData is PastWars { CameFrom: var war })
            MenuManager.Instance.showPage(Const.Menu.PAGE_WORLD_WAR, war);
    }

    private void Choose(int chosen)
    {
        UIButtonName.MarkChosen(Tabs, tab = chosen);
        // Everything is hidden before the request, so the page stays blank, without the note about
        // an empty list, until the log arrives.
        Wars.Active = Lines.Active = Nothing.Active = false;
        if (tab == Current)
            ShowCurrent();
        else
            this.Ask<SCGetWorldWarLog>(MessageId.CSGetWorldWarLog, null, ShowLog);
    }

    /// <summary>Lists the current wars, those of the player's country first.</summary>
    private void ShowCurrent()
    {
        // True sorts above false in descending order, so a war of the player's country that starts
        // in 600 seconds still precedes a foreign one that has begun. Within each group, the
        // smallest StartLeftTime comes first.
        var wars = WorldData.Instance.WorldWars.Values.Where(static war => war is { UID: not 0, IsBetweenCities: true })
            .OrderByDescending(static war => war.HasPlayerForce).ThenBy(static war => war.StartLeftTime).ToList();
        Fill(Wars, WarWrapContent, wars, static (WorldWarReportItem row, LocalWorldWarData war) => row.Init(war, () => MenuHelper.AskForWorldWarPage(war.UID)));
    }

    private void ShowLog(SCGetWorldWarLog log)
    {
        // The player may have changed tabs while the request was under way, so the tab open now
        // decides. Either log tab can use the answer; on the current wars it is dropped.
        if (tab == History)
        {
            // The row reads the result from Scene, so a record without one can't be shown.
            var wars = log.Warinfos.Where(static war => war.Scene != null).ToList();
            Fill(Wars, WarWrapContent, wars, (WorldWarReportItem row, WarInfo war) => row.Init(war, () => ShowEnded(war.Uid)));
        }
        else if (tab == Chronicle)
        {
            var lines = LocalWorldWarRecordData.Instance.InitRecordList(log);
            Fill(Lines, LineWrapContent, lines, static (WarRecordRow row, WarRecord line) => row.Show(line));
        }
    }

    private void Fill<TRow, TRecord>(Node part, UIBetterWrapContent list, IReadOnlyList<TRecord> records, Action<TRow, TRecord> fill)
        where TRow : Component
    {
        part.Active = true;
        Nothing.Active = records.Count == 0;
        list.Show(records, fill);
        Scene.ShowBelow(list);
    }

    /// <summary>
    /// The war's page opens only once its details have arrived.
    /// </summary>
    private void ShowEnded(ulong id) =>
        this.Ask(MessageId.CSGetWorldWarDetailLog, new CSGetWorldWarDetailLog { Worldwarid = id }, (SCGetWorldWarDetailLog detail) => MenuHelper.ShowWorldWarPage(detail));
}

/// <summary>Data for opening <see cref="WorldWarListUI"/> with the list of past wars.</summary>
/// <param name="cameFrom">The war whose page was open before the list. This page opens again when the player closes the list.</param>
internal sealed class PastWars(MenuHelper.WorldWarInfoDataWrapper cameFrom) : MenuHelper.IntArgs(PastWars.Argument)
{
    private const int Argument = 3;

    public MenuHelper.WorldWarInfoDataWrapper CameFrom => cameFrom;
}
