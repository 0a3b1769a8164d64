namespace Hufu.Pages.Stories;

/// <summary>Fades a picture in. The story continues meanwhile.</summary>
public sealed class BioActionShowPic(BioHeroStoryUI ui, string name, float ratio, float size = 0, float duration = 0, float fade = 0.5f) : ContinuedAction
{
    protected override void _start()
    {
        ui.showPic(name, ratio, size, duration, fade);
        done();
    }
}
