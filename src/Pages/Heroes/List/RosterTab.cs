using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;

namespace Hufu.Pages.Heroes;

/// <summary>A tab of the roster: a recycled list whose cells fade in. It builds its list from the model each time it is entered.</summary>
public abstract class RosterTab : SubPanel
{
    private const float FadeSeconds = 0.1f;
    private const float Drop = 20;

    public UIBetterScrollView CardScrollView;
    public UIBetterWrapContent CardWrapContent;
    public Node? EmptyLabel;
    public Label? HeroNumLabel;

    private bool isWired;

    /// <summary>Shows so many cells, from the beginning or where the view stands.</summary>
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

    /// <summary>Moves on to the first hero for whom the player can do something here.</summary>
    /// <param name="index">-1 for none.</param>
    protected void MoveTo(int index)
    {
        if (index > 0)
            CardWrapContent.MoveActualIndexPos(index);
    }

    /// <summary>Fills the cells again where they stand.</summary>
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

    /// <summary>The piece of a cell that takes its taps.</summary>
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
