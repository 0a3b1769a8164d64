using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>Asks for the result of a fight instead of playing it. Yes means victory.</summary>
public sealed class FakeBranchAction(string title) : ContinuedAction
{
    protected override void _start() => MenuHelper.ShowMessageBoxConfirmPage(title, isWon =>
    {
        Player.BattleResult = isWon;
        done();
    }, canCancel: false);
}
