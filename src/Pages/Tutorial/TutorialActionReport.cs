using Hufu.Game.Net;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Reports to the server that the player has completed the current table row of the guide. Used on pages whose other steps don't report it.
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
