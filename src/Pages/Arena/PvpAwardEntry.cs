using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Arena;

/// <summary>A range of ranks or a stage of activity, with its award and an optional mark.</summary>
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
