using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Duel;

/// <summary>Plays the acts of a duel: moves both heroes along their paths, and raises events at the times set in the act.</summary>
public sealed class SceneAnimator : Component
{
    private const float Glance = 0.05f;

    public Node LeftHeroRoot;
    public Node RightHeroRoot;

    private int nextCall;

    public event Action<string>? Called;

    /// <summary>
    /// Seconds since the start of the act. Also increases after the end of the act, because the heroes keep moving for a short time.
    /// </summary>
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
            // Increase nextCall here, not in the arguments of Invoke. If the event has no listeners, these arguments aren't evaluated. Then nextCall
            // would stay the same, and the loop would never end.
            var call = act.Calls.GetValueAtIndex(nextCall++);
            Called?.Invoke(call);
        }
    }

    /// <summary>Returns the position on a smooth curve through the points of a path. Each point has its own time.</summary>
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

    /// <param name="heading">The direction in which the left hero looks while standing still.</param>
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
