using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>The clouds part again.</summary>
public sealed class ActionCloudOut : ContinuedAction
{
    protected override void _start()
    {
        if (UILoadingCloud.Instance is { } clouds)
            clouds.Hide(done);
        else
            done();
    }
}
