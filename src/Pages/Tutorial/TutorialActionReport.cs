using Hufu.Game.Net;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Tells the server that the player has finished the current part of the tutorial. Used on tutorial pages where no other step does this.
/// </summary>
public sealed class TutorialActionReport : TutorialActionBase
{
    public override void Show() => SetNewGuide(0);

    public override void OnRestoreRequest(NetRestoreHandler handler)
    {
        base.OnRestoreRequest(handler);
        if (IsReportOpen)
            SetNewGuide(0);
        else
            Done = true;
    }

    protected override void OnSetNewGuideSuc() => Done = true;
}
