/*
 * Turns incoming news into entries drawn from a fixed set of widgets, each of which is either in
 * free or in shown. News arrives as the page's initial data or through the event, and both ways
 * lead to Show, which calls FindRoom before Arrange because FreePlace may return the spot that
 * FindRoom stores in clear. OnUpdate arranges again when the place changes or a turn ends, and
 * hides the page when the time runs out.
 */
using System.Globalization;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Common;

/// <summary>A list of short news that the player needn't answer. All entries disappear together, some time after the last one was added.</summary>
/// <remarks>In the world, the list avoids the buttons and the chat. In towns and above other pages, there is only room for one entry, so the entries
/// are shown one after another.</remarks>
public sealed class HintUI : MenuPanel
{
    private const string News = Const.UIEvents.EVENT_HINT_UI_SHOW_HINT;
    private const int MostHints = 5;
    private const float Seconds = 10;
    private const float SecondsOfTurn = 1.2f;

    private static readonly Vector3 start = new(0, -100, 0);

    public Grid HintParent;
    public HintHint[] Hints;
    public Node[] BesideWorld;
    public Node BesideChat;
    public Node InTown;
    public Node InTitleBar;
    public Node AboveWindow;

    private readonly List<HintHint> shown = [];
    private readonly List<HintHint> free = [];
    private float secondsLeft;
    private float turnLeft;
    private int turn;
    private Node place;
    private Node clear;

    private Node FreePlace
    {
        get
        {
            if (Backdrop.IsShown)
                return AboveWindow;
            if (TitleBar.IsShown)
                return InTitleBar;
            if (MenuManager.Instance.isPageShowed(PAGE_CHAT))
                return BesideChat;
            return MenuManager.Instance.isPageShowed(PAGE_CITY) ? InTown : clear;
        }
    }

    private bool TakesTurns => place == InTitleBar || place == AboveWindow || place == InTown;

    /// <summary>
    /// The last entry has no successor, so it stays until the page hides. Where all entries are
    /// visible, turn moves on without waiting, so that a later switch to a one-entry place doesn't
    /// replay news already seen.
    /// </summary>
    private bool IsTurnOver => turn < shown.Count - 1 && (turnLeft <= 0 || !TakesTurns);

    protected override void _prepare_()
    {
        MenuManager.Instance.registerEvent(News, Take);
        clear = BesideWorld[0];
        turn = 0;
        turnLeft = SecondsOfTurn;
        shown.Clear();
        free.Clear();
        foreach (var hint in Hints)
            Free(hint);
        Show(InitialData as HintData);
    }

    protected override void _submit_() => MenuManager.Instance.unregisteEvent(News, Take);

    protected override void OnUpdate()
    {
        if (PageStatus != Status.SHOW)
            return;
        turnLeft -= Time.Delta;
        if (place != FreePlace || IsTurnOver)
            Arrange();
        secondsLeft -= Time.Delta;
        if (secondsLeft <= 0)
            MenuManager.Instance.hidePage(PageName);
    }

    private void Take(EventArgs args) => Show((args as Const.ShowHintData)?.Info);

    private void Show(HintData? news)
    {
        if (news == null)
            return;
        // The time restarts even if no widget is free and the news is dropped. Hints needs more
        // than MostHints widgets, or the oldest entry is never recycled.
        secondsLeft = Seconds;
        if (free.Count == 0)
            return;
        var hint = free[^1];
        free.RemoveAt(free.Count - 1);
        shown.Add(hint);
        hint.Node.LocalPosition = start;
        hint.Node.Active = true;
        hint.HintLabel.Text = news.HintContent;
        hint.HintSprite.SpriteName = IconOf(news.ShowHintType);
        if (shown.Count > MostHints)
        {
            Free(shown[0]);
            shown.RemoveAt(0);
            // Removing the first entry shifts the others down by one. If turn was 2, the same
            // entry is now at index 1.
            turn = Math.Max(0, turn - 1);
        }

        FindRoom();
        Arrange();
    }

    private void FindRoom()
    {
        var hint = HintParent.Cell;
        var height = hint.Y * shown.Count;
        // The area starts half a cell above the place and extends down over all entries. With a
        // cell height of 100 and three entries, it spans 50 to -250.
        clear = ClearRoom.Among(BesideWorld, new Rect(-hint.X / 2, hint.Y / 2 - height, hint.X, height));
    }

    private void Arrange()
    {
        // Must be set first, since IsTurnOver and TakesTurns depend on place.
        place = FreePlace;
        if (IsTurnOver)
        {
            turn++;
            turnLeft = SecondsOfTurn;
        }

        HintParent.Node.LocalPosition = place.LocalPosition;
        for (var i = 0; i < shown.Count; i++)
        {
            shown[i].Node.Name = i.ToString(CultureInfo.InvariantCulture);
            shown[i].Node.Active = !TakesTurns || i == turn;
        }

        HintParent.Reposition();
    }

    private void Free(HintHint hint)
    {
        hint.Node.LocalPosition = start;
        hint.Node.Active = false;
        free.Add(hint);
    }

    private static string IconOf(HintType type) => type switch
    {
        HintType.HINT_GET_HERO => "Mansion",
        HintType.HINT_FRIENDSHIP_EXP or HintType.HINT_FRIENDSHIP_LEVEL => "Friendship",
        HintType.HINT_RESOURCE => "PlayerResourceTeamIdle",
        _ => "",
    };
}
