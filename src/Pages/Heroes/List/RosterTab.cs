using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;

namespace Hufu.Pages.Heroes;

/// <summary>Base class for the tabs of the roster. Each tab has a scrollable list of heroes, which is updated when the tab opens.</summary>
public abstract class RosterTab : SubPanel
{
    private const float FadeSeconds = 0.1f;
    private const float Drop = 20;

    public UIBetterScrollView CardScrollView;
    public UIBetterWrapContent CardWrapContent;
    public Node? EmptyLabel;
    public Label? HeroNumLabel;

    private bool isWired;

    /// <summary>Shows the list.</summary>
    /// <param name="count">Number of heroes in the list.</param>
    /// <param name="fromStart">Whether to scroll to the start. If false, the list keeps its scroll position.</param>
    protected void ShowCells(int count, bool fromStart)
    {
        Wire();
        EmptyLabel?.Active = count == 0;
        HeroNumLabel?.Text = HeroTexts.Number(count);
        CardWrapContent.onUpdateItem = null;
        CardWrapContent.MaxSize = count;
        if (fromStart)
        {
            CardScrollView.ResetToStart();
            CardWrapContent.ResetChildPosition();
        }

        CardScrollView.RestrictWithinBounds(instant: true);
        CardWrapContent.onUpdateItem = Enter;
        CardWrapContent.UpdateAllItem();
    }

    /// <summary>Updates the content of the visible cells. The list isn't sorted again.</summary>
    protected void RefillCells()
    {
        foreach (var item in CardWrapContent.Items)
        {
            if (item.trans.Active)
                Fill(item.trans, item.actualIndex);
        }
    }

    protected abstract void Fill(Node cell, int index);

    protected abstract void Tapped(Node cell, int index);

    /// <summary>Returns the part of a cell that can be clicked.</summary>
    protected virtual Node TapTarget(Node cell) => cell;

    private void Wire()
    {
        if (isWired)
            return;
        isWired = true;
        CardWrapContent.ResetChildPosition();
        foreach (var item in CardWrapContent.Items)
            Events.Of(TapTarget(item.trans)).Click.Set(() => Tapped(item.trans, item.actualIndex));
    }

    private void Enter(UIBetterWrapContent.WrapItem item)
    {
        var cell = item.trans;
        var place = item.trans.LocalPosition;
        Fill(cell, item.actualIndex);
        MenuHelper.AddTweenAlpha(cell, FadeSeconds, 0, 1);
        MenuHelper.AddTweenPostion(cell, FadeSeconds, place + Vector3.UnitY * Drop, place);
    }
}
