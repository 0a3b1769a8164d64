using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Levels;

/// <summary>Shows another piece of advice each time it appears. None comes again before all have been seen.</summary>
public sealed class LoadingScreenTip : Component
{
    private readonly List<string> unseen = [];

    public Label TipLabel;

    protected override void OnEnable()
    {
        if (unseen.Count == 0)
            unseen.AddRange(TipsLoadingTable.Instance.filter(static _ => true).Select(static row => row.Tip));
        if (unseen.Count == 0)
            return;
        var tip = unseen[Chance.Any.Next(unseen.Count)];
        unseen.Remove(tip);
        TipLabel.Text = LocalizationManager.text(tip);
    }
}
