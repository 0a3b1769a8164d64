using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>A question in the place of a fight: yes for a victory.</summary>
public sealed class FakeBranchAction(string title) : ContinuedAction
{
    protected override void _start() => MenuHelper.ShowMessageBoxConfirmPage(title, isWon =>
    {
        Player.BattleResult = isWon;
        done();
    }, canCancel: false);
}
