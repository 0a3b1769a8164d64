using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Shows an animated icon together with a line of text.</summary>
public class ChooseFirstHeroActionDialogAndIcon : WayStep
{
    public ClipPlayer IconObject;

    /// <summary>Name of the icon's animation. The step ends when the animation ends.</summary>
    public string Clip { get; set; } = "";

    protected override bool SpeaksAtOnce => false;

    public override void Hide()
    {
        IconObject.Node.Active = false;
        Controller.DialogObject.ShowOrHide(false);
        base.Hide();
    }

    protected override IEnumerator<Wait> Guide()
    {
        IconObject.Node.Active = IsPatient = true;
        IconObject.Play(Clip);
        ShowLine();
        yield return Wait.RealSeconds(IconObject.LengthOf(Clip));
    }

    /// <summary>Shows the text while the icon is visible. Taps don't close the text.</summary>
    protected virtual void ShowLine()
    {
        if (Dialog.Length == 0)
            return;
        Controller.DialogObject.ShowOrHide(true);
        SetDialog();
    }
}
