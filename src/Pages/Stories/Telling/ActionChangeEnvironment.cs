using Hufu.Tables;

namespace Hufu.Pages.Stories;

/// <summary>Changes the painting behind the story.</summary>
public sealed class ActionChangeEnvironment(BioHeroStoryUI ui, PaintBG paint) : ContinuedAction
{
    protected override void _start()
    {
        ui.changeEnvironment(paint);
        done();
    }
}
