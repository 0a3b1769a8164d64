using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Stories;

/// <summary>Writes a text letter by letter, at most one a frame. The letters to come already have their places, so no word jumps.</summary>
/// <param name="inv">Seconds for each letter.</param>
/// <param name="target">Where it is written.</param>
/// <param name="loc">The key of the text.</param>
/// <param name="collider">A tap on it writes the rest at once.</param>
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
