using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Answers one walker's questions for a way. The answer comes with the next step, whoever makes it: so a game that is stepped
/// by hand goes the same way as one on the screen.
/// </summary>
public sealed class PathSeeker(WalkMap map)
{
    private readonly List<Vector3> path = new(16);
    private (Vector3 From, Vector3 To, Action<IReadOnlyList<Vector3>>? Done)? question;

    public bool IsBusy => question != null;

    /// <summary>The last way found; empty before the first one. The next answer overwrites it.</summary>
    public IReadOnlyList<Vector3> Path => path;

    /// <summary>Asks for a way. A question that has no answer yet is forgotten.</summary>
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
