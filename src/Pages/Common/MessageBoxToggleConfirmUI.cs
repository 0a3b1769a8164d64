/*
 * Adds a toggle to the yes/no box and, if the player answers yes with it on, records the asking
 * page before the base class handles the answer.
 */
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>A question that the player can switch off for the page that asks it.</summary>
public sealed class MessageBoxToggleConfirmUI : MessageBoxConfirmUI
{
    public Toggle Quiet;

    protected override void _prepare_()
    {
        // Starts off for each question, so that an earlier choice doesn't carry over.
        Quiet.Value = false;
        if (InitialData is MenuHelper.MessageBoxToggleConfirmDataWrapper data)
            Ask(data.Message, data.OkBtnLabel, data.CanCancel, data.Callback);
    }

    protected override void Answer(bool isYes)
    {
        if (isYes && Quiet.Value && InitialData is MenuHelper.MessageBoxToggleConfirmDataWrapper { PageName: { } asking })
            MessageBoxToggleConfirmHelper.InsertPageOpenInfo(asking);
        base.Answer(isYes);
    }
}
