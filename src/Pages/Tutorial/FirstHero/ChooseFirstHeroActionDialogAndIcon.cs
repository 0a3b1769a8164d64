using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Somebody says a line while an icon has its moment.</summary>
public class ChooseFirstHeroActionDialogAndIcon : WayStep
{
    public ClipPlayer IconObject;

    /// <summary>The motion of the icon; the step lasts as long.</summary>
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

    /// <summary>No tap goes on: the line stays as long as the icon.</summary>
    protected virtual void ShowLine()
    {
        if (Dialog.Length == 0)
            return;
        Controller.DialogObject.ShowOrHide(true);
        SetDialog();
    }
}
