using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>A step that also explains with pictures, and shows strokes of the finger.</summary>
public abstract class LessonStep : GuideStep
{
    private const double BookOpens = 0.3;

    /// <summary>Until the player has turned over the last picture.</summary>
    protected Wait Read(GuideBook book) => Wait.For(Reading(book));

    /// <summary>The finger glides from one place of the screen to another until <see cref="EndStroke"/>.</summary>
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

    /// <summary>Lights things where they are, without darkening the rest.</summary>
    protected void Mark(Node? framed, Node? ringed = null)
    {
        Controller.QuadHint.Target = AreaOf(framed);
        Controller.CircleHint.Target = AreaOf(ringed);
    }

    /// <summary>What a thing covers on the screen: pieces of classes have no widget themselves, but the first one in them fills them.</summary>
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
