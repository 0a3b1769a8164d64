using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.Ui;

namespace Hufu.Pages.Arena;

/// <summary>
/// Lets the player arrange the heroes who defend the player's arena rank. Heroes can be dragged over a grid and swap places. Changes are sent when
/// the page closes.
/// </summary>
public sealed class PvpEmbattleUI : PopupPage
{
    public const int Defence = 1;

    private const int CONTAINER_WIDTH = 235;
    private const int CONTAINER_HEIGHT = 155;

    /// <summary>
    /// The available sizes of the grid on which the player arranges the heroes. Each size has its own tab. While there is only one size, the tabs are
    /// hidden.
    /// </summary>
    private static readonly (string Name, int Columns, int Rows)[] pageData = [("LOC_UI_HEROLIST_TAB_LEFT_1", 5, 3)];

    public Node CloseBtn;
    public Node Bg;
    public UIButtonName[] Tabs;
    public Node[] Containers;
    public CommonHeroEntry[] Heros;

    private int[] mPrePvpFormationPos = [];
    private int mCurPage;

    protected override void _init_()
    {
        LeaveBy(CloseBtn, Bg);
        foreach (var (page, tab) in Tabs.Index())
        {
            tab.Node.Active = pageData.Length > 1;
            tab.NameLabel!.Text = Util._T(pageData[page].Name);
            Events.Of(tab).Click.Set(() => ChangeTab(page));
        }

        foreach (var (column, hero) in Heros.Index())
        {
            var touch = Events.Of(hero);
            touch.DragStart.Set(() => hero.Node.SiblingIndex = int.MaxValue);
            touch.Drag.Set((Vector2 way) => hero.Node.LocalPosition += new Vector3(way, 0));
            touch.DragEnd.Set(() => DropRelease(column));
        }
    }

    protected override void _prepare_()
    {
        Player.InitPvpFormation();
        mPrePvpFormationPos = Cells();
        ChangeTab(0);
    }

    protected override void _restore(ActionResult ended)
    {
        _prepare_();
        ended(ActionResultType.SUCCESS);
    }

    protected override void _submit_()
    {
        if (!mPrePvpFormationPos.SequenceEqual(Cells()))
            NetHelper.SetPvpHeroFormation(Defence);
    }

    /// <summary>
    /// Returns the position of a cell. Cell 0 is in the lower right corner. The next cells are to its left, and further rows are above.
    /// </summary>
    private Vector3 PlaceOf(int cell)
    {
        var (_, columns, rows) = pageData[mCurPage];
        return new(((columns - 1) / 2f - cell % columns) * CONTAINER_WIDTH, (cell / columns - (rows - 1) / 2f) * CONTAINER_HEIGHT, 0);
    }

    private void ChangeTab(int page)
    {
        mCurPage = page;
        foreach (var (i, tab) in Tabs.Index())
            tab.SetSelectedState(i == page);
        foreach (var (cell, container) in Containers.Index())
        {
            container.Active = cell < pageData[page].Columns * pageData[page].Rows;
            container.LocalPosition = PlaceOf(cell);
        }

        InitUI();
    }

    private int[] Cells() => [.. Heros.Select(static (_, column) => Player.PvpFormationPos[Defence, column])];

    private void InitUI()
    {
        foreach (var (column, item) in Heros.Index())
        {
            var hero = Player.PvpFormationSetting[Defence, column];
            item.Node.Active = hero != null;
            item.Node.LocalPosition = PlaceOf(Player.PvpFormationPos[Defence, column]);
            item.InitHero(hero);
        }
    }

    /// <summary>Moves a dragged hero to a new cell. If another hero is already there, the heroes swap cells.</summary>
    private void DropRelease(int dragged)
    {
        var cells = Cells();
        var dropped = Heros[dragged].Node.LocalPosition;
        var target = Array.FindIndex(Containers, cell =>
            cell.Active && Vector3.Abs(cell.LocalPosition - dropped) is { X: <= CONTAINER_WIDTH / 2f, Y: <= CONTAINER_HEIGHT / 2f });
        for (var hero = 0; hero < cells.Length && target >= 0; hero++)
        {
            if (hero == dragged || cells[hero] == target)
                Player.ChangePvpFormationPos(Defence, hero, hero == dragged ? target : cells[dragged]);
        }

        InitUI();
    }
}
