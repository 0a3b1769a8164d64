using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Stories;

/// <summary>
/// Writes a text letter by letter, at most one per frame. The line breaks are fixed from the start, so words don't jump to the next line.
/// </summary>
/// <param name="inv">Seconds per letter.</param>
/// <param name="target">Label that shows the text.</param>
/// <param name="loc">Key of the text.</param>
/// <param name="collider">A tap on this node completes the text at once.</param>
public sealed class TypeWriterAction(float inv, Label target, string loc, Node? collider = null) : ContinuedAction
{
    private readonly string mContent = Util._T(loc);
    private float mTimer;

    protected override void _start()
    {
        Log.Info("Typewrite action start");
        target.Alpha = 1;
        target.Text = mContent;
        target.VisibleLetters = 0;
        if (target.LetterCount == 0)
            done();
        else if (collider != null)
            Events.Of(collider).Click.Add(done);
    }

    protected override void _update(float delta)
    {
        mTimer += delta;
        if (mTimer <= inv)
            return;
        mTimer -= inv;
        if (++target.VisibleLetters == target.LetterCount)
            done();
    }

    protected override void _end()
    {
        target.VisibleLetters = -1;
        if (collider != null)
            Events.Of(collider).Click.Remove(done);
        Log.Info("Typewrite action end");
    }
}
