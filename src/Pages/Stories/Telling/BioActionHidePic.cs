namespace Hufu.Pages.Stories;

/// <summary>Fades the picture out. The story continues meanwhile.</summary>
public sealed class BioActionHidePic(BioHeroStoryUI ui, float fade = 0.5f) : ContinuedAction
{
    protected override void _start()
    {
        ui.hidePic(fade);
        done();
    }
}
