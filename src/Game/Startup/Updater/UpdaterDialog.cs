using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Startup;

/// <summary>The one question or input of the updater; the page manager and its dialogs come later.</summary>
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

    /// <summary>Shows the text, or an input that begins with it, and ends with the answer.</summary>
    /// <param name="isConfirmBox">One button and a cross; otherwise one button for each answer.</param>
    /// <param name="yes">What stands on that one button.</param>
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
