using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>Shows a conversation.</summary>
/// <param name="dialogId">Id of the conversation.</param>
/// <param name="callback">Called if the player skips the conversation. This step ends right after that.</param>
/// <param name="appears">Called when a speaker appears, with the id of their picture and whether it is the player.</param>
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
