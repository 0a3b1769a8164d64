using System.Numerics;

namespace Hufu.Engine;

/// <summary>Finds paths for one walker. A requested path is calculated in the next <see cref="Step"/>.</summary>
public sealed class PathSeeker(WalkMap map)
{
    private readonly List<Vector3> path = new(16);
    private (Vector3 From, Vector3 To, Action<IReadOnlyList<Vector3>>? Done)? question;

    public bool IsBusy => question != null;

    /// <summary>
    /// The last path that was found. Empty if no path has been found yet. The next search writes its path into the same list, so copy the points if
    /// you need them for longer.
    /// </summary>
    public IReadOnlyList<Vector3> Path => path;

    /// <summary>Requests a path. Replaces an earlier request that hasn't been answered yet.</summary>
    public void Seek(Vector3 from, Vector3 to, Action<IReadOnlyList<Vector3>>? done = null) => question = (from, to, done);

    public void Step()
    {
        if (question is not var (from, to, done))
            return;
        question = null;
        map.FindPath(from, to, path);
        done?.Invoke(Path);
    }
}
