using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>
/// For testing: replaces a fight in a story. Asks whether the fight should count as won or lost, and continues the story accordingly.
/// </summary>
public sealed class FakeBranchAction(string title) : ContinuedAction
{
    protected override void _start() => MenuHelper.ShowMessageBoxConfirmPage(title, isWon =>
    {
        Player.BattleResult = isWon;
        done();
    }, canCancel: false);
}
