using Hufu.Game.Net;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Reports the guide's row as done, for pages whose other steps don't.</summary>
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
