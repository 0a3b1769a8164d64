using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Arena;

/// <summary>
/// A row of an award list: a range of ranks or a stage of activity, and the award for it. A tag can mark the player's own range or a reached stage.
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
