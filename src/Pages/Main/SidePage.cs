using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>A small page beside the main screen that is all one piece.</summary>
public abstract class SidePage<TPart> : MenuPanel
    where TPart : MainPart
{
    public TPart Content;

    protected override void _prepare_() => Content.Follow();

    protected override void _restore(ActionResult ended)
    {
        Content.Follow();
        base._restore(ended);
    }

    protected override void _submit_() => Content.Leave();
}
