using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Arena;

/// <summary>
/// A row of an award list in the arena. It shows an award and what the player needs for it: a certain rank or a number of activity points. A tag can
/// mark the row of the player's own rank, or show whether the player has enough points.
/// </summary>
public sealed class PvpAwardEntry : Component
{
    public Label Caption;
    public PrizeRow Prizes;
    public Sprite Tag;

    public void InitData(string caption, int award)
    {
        Caption.Text = caption;
        Prizes.Show(award);
    }
}
