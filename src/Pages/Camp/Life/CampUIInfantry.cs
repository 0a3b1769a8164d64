using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Camp;

/// <summary>A sentry who walks back and forth between two points and stops for a while at each end.</summary>
public sealed class CampUIInfantry : Component
{
    private const float IdleRate = 6;
    private const float WalkRate = 12;

    private static readonly Walk fromLeft = new("infantryleftstart", "infantryleftwalk", "infantryleftend");
    private static readonly Walk fromRight = new("infantryrightstart", "infantryrightwalk", "infantryrightend");

    /// <summary>One end of the route. The other end is the sentry's position in the layout.</summary>
    public Vector2 To;

    public float MoveTime;

    private Vector3 from;

    private SpriteAnimation AnimationController => field ??= Node.Get<SpriteAnimation>()!;

    protected override void OnWake() => from = Node.LocalPosition;

    protected override void OnEnable()
    {
        Node.LocalPosition = from;
        StartTask(Patrol(isFromLeft: from.X < To.X));
    }

    /// <summary>
    /// Moves the sentry back and forth without end. This is one long task instead of a new task for each walk, so that there is nothing for the
    /// garbage collector to clean up.
    /// </summary>
    private IEnumerator<Wait> Patrol(bool isFromLeft)
    {
        var figure = AnimationController;
        for (var isOutward = true; ; isOutward = !isOutward)
        {
            var walk = isOutward == isFromLeft ? fromLeft : fromRight;
            for (var plays = isOutward ? Chance.Any.Next(4, 10) : Chance.Any.Next(2, 6); plays > 0; plays--)
            {
                for (figure.Play("infantryidle", IdleRate, loops: false); figure.IsPlaying;)
                    yield return Wait.Frame;
            }

            for (figure.Play(walk.Start, WalkRate, loops: false); figure.IsPlaying;)
                yield return Wait.Frame;
            figure.Play(walk.Way, WalkRate);
            for (var share = 0f; share < 1;)
            {
                yield return Wait.Frame;
                share = Math.Min(1, share + Time.RealDelta / MoveTime);
                Node.LocalPosition = Vector3.Lerp(from, new Vector3(To, 0), isOutward ? share : 1 - share);
            }

            for (figure.Play(walk.End, WalkRate, loops: false); figure.IsPlaying;)
                yield return Wait.Frame;
        }
    }

    private sealed record Walk(string Start, string Way, string End);
}
