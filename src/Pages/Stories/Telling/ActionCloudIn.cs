/*
 * Ends when the clouds report back, or at once without a cloud instance, so the story doesn't
 * stall.
 */
using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>Covers the screen with clouds.</summary>
public sealed class ActionCloudIn : ContinuedAction
{
    protected override void _start()
    {
        if (UILoadingCloud.Instance is { } clouds)
            clouds.Show(done, isShow: true);
        else
            done();
    }
}
