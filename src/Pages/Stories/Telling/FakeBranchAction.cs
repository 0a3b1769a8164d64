using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>Instead of starting a fight, asks the player whether they have won it. The story continues with the answer.</summary>
public sealed class FakeBranchAction(string title) : ContinuedAction
{
    protected override void _start() => MenuHelper.ShowMessageBoxConfirmPage(title, isWon =>
    {
        Player.BattleResult = isWon;
        done();
    }, canCancel: false);
}
