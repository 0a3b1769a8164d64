using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Levels;

/// <summary>Shows another piece of advice each time it appears. None comes again before all have been seen. The table begins with what newcomers need.</summary>
public sealed class LoadingScreenTip : Component
{
    /// <summary>Up to this level somebody is a newcomer, and is given one of the first few that he hasn't seen.</summary>
    private const int NewcomersLevel = 5;
    private const int First = 3;

    private readonly List<string> unseen = [];

    public Label TipLabel;

    protected override void OnEnable()
    {
        if (unseen.Count == 0)
            unseen.AddRange(TipsLoadingTable.Instance.filter(static _ => true).Select(static row => row.Tip));
        if (unseen.Count == 0)
            return;
        var choice = Player.PlayerLevel <= NewcomersLevel ? Math.Min(First, unseen.Count) : unseen.Count;
        var tip = unseen[Chance.Any.Next(choice)];
        unseen.Remove(tip);
        TipLabel.Text = LocalizationManager.text(tip);
    }
}
