using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Wars;

/// <summary>
/// The awards of a war for the first three places, for places four to ten, and for all others. The five awards are passed in this order as the page's
/// data.
/// </summary>
public sealed class ForceBattleAwardInfoUI : PopupPage
{
    public Node ColliderObject;
    public Node CloseButton;
    public PrizeRow[] RankAwards;
    public PrizeRow RandomAwardRoot;

    public Action? OnEnterForceBattleAwardInfo { get; set; }

    protected override void _init_() => LeaveBy(CloseButton, ColliderObject);

    protected override void _prepare_()
    {
        var awards = (int[])InitialData!;
        foreach (var (tier, row) in RankAwards.Append(RandomAwardRoot).Index())
            row.Show(awards.ElementAtOrDefault(tier));
    }

    protected override void _showEnd() => OnEnterForceBattleAwardInfo?.Invoke();
}
