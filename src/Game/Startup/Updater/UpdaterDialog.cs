using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Startup;

/// <summary>
/// The updater's dialog for questions and text input. The updater can't use the game's other dialogs, because they are only loaded after the update.
/// </summary>
public sealed class UpdaterDialog : Component
{
    public Label Content;
    public InputField Input;
    public Button YesButtonBg;
    public Button NoButtonBg;
    public Button Yes2ButtonBg;
    public Button CloseButton;

    private bool isDone;

    public bool isYes { get; private set; }

    public string inputText { get; private set; } = "";

    /// <summary>
    /// Shows a text and waits until the player taps a button. Afterwards, <see cref="isYes"/> tells whether the player agreed, and <see
    /// cref="inputText"/> contains the text from the input field.
    /// </summary>
    /// <param name="isInput">True to show the text in an input field, where the player can change it.</param>
    /// <param name="isConfirmBox">True to show only one large button, with which the player agrees. To refuse, the player closes the window. False to
    /// show a yes button and a no button.</param>
    /// <param name="yes">Localization key of the text on the large button. Only used if <paramref name="isConfirmBox"/> is true.</param>
    public IEnumerator<Wait> Show(string content, bool isInput = false, bool isConfirmBox = true, string yes = "LOC_UPDATERUI_YES")
    {
        isDone = false;
        YesButtonBg.Text = Util._T(yes);
        if (isInput)
            Input.Value = content;
        else
            Content.Text = content;
        Input.Node.Active = isInput;
        Content.Node.Active = !isInput;
        YesButtonBg.Node.Active = CloseButton.Node.Active = isConfirmBox;
        NoButtonBg.Node.Active = Yes2ButtonBg.Node.Active = !isConfirmBox;
        Node.Active = true;
        yield return Wait.Until(() => isDone);
    }

    protected override void OnWake()
    {
        YesButtonBg.Click.Set(() => DoEnd(true));
        Yes2ButtonBg.Click.Set(() => DoEnd(true));
        NoButtonBg.Click.Set(() => DoEnd(false));
        CloseButton.Click.Set(() => DoEnd(false));
    }

    private void DoEnd(bool value)
    {
        isDone = true;
        isYes = value;
        if (Input.Node.Active)
            inputText = Input.Value;
        Node.Active = false;
    }
}
