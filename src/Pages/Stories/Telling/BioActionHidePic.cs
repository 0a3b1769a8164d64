namespace Hufu.Pages.Stories;

/// <summary>The picture vanishes. The story goes on meanwhile.</summary>
public sealed class BioActionHidePic(BioHeroStoryUI ui, float fade = 0.5f) : ContinuedAction
{
    protected override void _start()
    {
        ui.hidePic(fade);
        done();
    }
}
