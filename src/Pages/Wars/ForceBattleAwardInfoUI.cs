using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Wars;

/// <summary>
/// Shows the awards of a war. The page's data contains five award ids: one each for the first, second and third place, one for places four to ten,
/// and one for all others.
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
