using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Adventures;

/// <summary>A round that was swept, with what it brought.</summary>
public sealed class CycleBattleSweepItem : Component
{
    public Label Title;
    public PrizeRow Prizes;

    public void InitData(int round, Award award)
    {
        Title.Text = Util.Fill("LOC_UI_CYCLEBATTLESWEEP_ROUND_COUNT", round);
        Prizes.Show(award);
    }
}
