using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Duel;

/// <summary>Plays the acts of a duel: carries both heroes along their ways, and calls out what is to happen when.</summary>
public sealed class SceneAnimator : Component
{
    private const float Glance = 0.05f;

    public Node LeftHeroRoot;
    public Node RightHeroRoot;

    private int nextCall;

    public event Action<string>? Called;

    /// <summary>Seconds into the act; the way goes on a little beyond its end.</summary>
    public float Seconds { get; private set; }

    internal Staging.Act? Act { get; private set; }

    internal void Play(Staging.Act act)
    {
        Act = act;
        Seconds = 0;
        nextCall = 0;
        Place(act.Path, Vector3.UnitX);
    }

    protected override void OnUpdate()
    {
        if (Act is not { } act)
            return;
        Seconds += Time.Delta;
        Place(act.Path, Vector3.Transform(Vector3.UnitZ, LeftHeroRoot.LocalRotation));
        while (act == Act && nextCall < act.Calls?.Count && act.Calls.GetKeyAtIndex(nextCall) <= Seconds)
        {
            // Whoever has left the duel hears no more calls; they pass all the same.
            var call = act.Calls.GetValueAtIndex(nextCall++);
            Called?.Invoke(call);
        }
    }

    /// <summary>A smooth curve through the points of a way, each passed at its time.</summary>
    private static Vector3 At(float[][] path, float time)
    {
        var to = 1;
        while (to < path.Length - 1 && path[to][0] < time)
            to++;
        var span = path[to][0] - path[to - 1][0];
        var t = Math.Clamp((time - path[to - 1][0]) / span, 0, 1);
        var straight = Vector3.Lerp(Point(to - 1), Point(to), t * t * (3 - 2 * t));
        return straight + (Speed(to - 1) * (1 - t) - Speed(to) * t) * (span * t * (1 - t));

        Vector3 Point(int i) => new(path[i][1], 0, path[i][2]);
        Vector3 Speed(int i) => i == 0 || i == path.Length - 1 ? default : (Point(i + 1) - Point(i - 1)) / (path[i + 1][0] - path[i - 1][0]);
    }

    /// <param name="heading">Where a hero looks who stands still.</param>
    private void Place(float[][] path, Vector3 heading)
    {
        var place = At(path, Seconds);
        var way = At(path, Seconds + Glance) - At(path, Seconds - Glance);
        heading = way.Length() > Glance * Glance ? way : heading;
        LeftHeroRoot.LocalPosition = place;
        LeftHeroRoot.LocalRotation = Turns.Towards(heading);
        RightHeroRoot.LocalPosition = -place;
        RightHeroRoot.LocalRotation = Turns.Towards(-heading);
    }
}
