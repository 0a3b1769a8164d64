/*
 * Walks through the rows of HeroHeroClassTable as a ring: start and buttons call Step, which moves
 * the index and redraws painting and name.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>A tool for artists: steps through the paintings of all heroes, cropped like their portraits.</summary>
public sealed class HeroPaintViewer : Component
{
    public Image HeroPaint;
    public Label HeroName;
    public Node LeftButton;
    public Node RightButton;

    private int index;

    protected override void OnStart()
    {
        Events.Of(LeftButton).Click.Set(() => Step(-1));
        Events.Of(RightButton).Click.Set(() => Step(1));
        Step(0);
    }

    private void Step(int by)
    {
        var classes = HeroHeroClassTable.Instance;
        if (classes.NumRows == 0)
            return;
        // Adding NumRows keeps the sum from going negative: with 5 rows, back from 0 gives (0 - 1
        // + 5) % 5 = 4.
        index = (index + by + classes.NumRows) % classes.NumRows;
        var row = classes.row(index);
        Util.SetCharacterPaint(HeroPaint, row.PaintID);
        HeroName.Text = Wording.Beside(Util._T(row.Name1), $"{row.ID}");
    }
}
