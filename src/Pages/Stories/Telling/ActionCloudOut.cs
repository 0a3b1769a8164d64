using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>Removes the clouds with which <see cref="ActionCloudIn"/> has covered the screen.</summary>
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
