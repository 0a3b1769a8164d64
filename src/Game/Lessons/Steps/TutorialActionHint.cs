/*
 * Shows one hint text without any input from the player: Show fills in the names and starts a
 * timed task, which sets Done after the fade-out.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Tutorial;

/// <summary>Fades a text in and out again.</summary>
public sealed class TutorialActionHint : TutorialActionBase
{
    private const float FadeSeconds = 1;
    private const float ReadSeconds = 1;

    /// <summary>Localization key of the text.</summary>
    public string Hint { get; set; } = "";

    public override void Show()
    {
        Done = false;
        Controller.HintObject.ShowOrHide(true);
        Controller.HintObject.SetHint(TutorialNames.Fill(Util._T(Hint), 0));
        StartTask(Run(Controller.HintObject.Node));
    }

    public override void Hide() => Controller.HintObject.ShowOrHide(false);

    private IEnumerator<Wait> Run(Node hint)
    {
        hint.GetOrAdd<Widget>().Alpha = 0;
        AlphaTween.Begin(hint, FadeSeconds, 1);
        // Counts from the start of the fade-in, so 1 + 1 seconds leave one second at full opacity.
        yield return Wait.Seconds(FadeSeconds + ReadSeconds);
        AlphaTween.Begin(hint, FadeSeconds, 0);
        yield return Wait.Seconds(FadeSeconds);
        // Set last, because the page then calls Hide, which would cut off the fade-out.
        Done = true;
    }
}
