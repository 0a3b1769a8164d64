using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>A conversation.</summary>
/// <param name="dialogId">The conversation.</param>
/// <param name="callback">Called when the player skips it, before it ends.</param>
/// <param name="appears">Hears whose painting comes to stand there, and whether that is the player's.</param>
public sealed class ActionDialog(int dialogId, Action? callback = null, Action<int, bool>? appears = null) : ContinuedAction
{
    protected override void _start() => MenuHelper.ShowTalk(new MenuHelper.DialogDataWrapper
    {
        Id = dialogId,
        CallBack = done,
        BioBtnCallBack = callback,
        Appears = appears,
    });
}
