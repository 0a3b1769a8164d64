using Hufu.Game.Net;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Reports to the server that the player has completed a lesson of the guide. A tutorial page contains this step if none of its other steps sends the
/// report.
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
