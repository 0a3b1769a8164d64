using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>A tutorial step that can also show explanatory pictures and swipe gestures.</summary>
public abstract class LessonStep : GuideStep
{
    private const double BookOpens = 0.3;

    /// <summary>Opens a picture book and waits until the player has seen the last picture.</summary>
    protected Wait Read(GuideBook book) => Wait.For(Reading(book));

    /// <summary>Moves the finger repeatedly from one place on the screen to another, until <see cref="EndStroke"/> is called.</summary>
    protected void Stroke(Vector2 from, Vector2 to)
    {
        Controller.FingerObject.LocalScale = Vector3.One;
        Controller.FingerObject.GetOrAdd<FingerStroke>().Show(from, to);
    }

    protected void EndStroke()
    {
        Controller.FingerObject.Get<FingerStroke>()?.Enabled = false;
        Controller.FingerObject.Active = false;
    }

    /// <summary>
    /// Puts a frame around one object and a ring around another, without darkening the rest of the screen. Null removes the frame or the ring.
    /// </summary>
    protected void Mark(Node? framed, Node? ringed = null)
    {
        Controller.QuadHint.Target = AreaOf(framed);
        Controller.CircleHint.Target = AreaOf(ringed);
    }

    /// <summary>Returns the object's widget. If the object has none itself, returns its first child widget, which fills the same area.</summary>
    protected static Widget? AreaOf(Node? thing) => thing.Alive() is { } node ? node.Get<Widget>() ?? node.GetInChildren<Widget>() : null;

    private IEnumerator<Wait> Reading(GuideBook book)
    {
        IsPatient = true;
        Controller.BlackPage.Node.Active = true;
        book.Open();
        Controller.BlackPage.LeaveClear(ScreenGround.CardOf(book.Node));
        yield return Wait.RealSeconds(BookOpens);
        Mark(book.CloseBtn.Node);
        Controller.PointAt(AreaOf(book.CloseBtn.Node)!);
        yield return Wait.Until(() => book.IsRead);
        Mark(null);
        IsPatient = false;
        Controller.BlackPage.Node.Active = false;
        Controller.FingerObject.Active = false;
    }
}
