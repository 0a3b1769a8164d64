namespace Hufu.Engine;

/// <summary>An animated value of one node in a clip.</summary>
/// <param name="Path">Path from the node that plays the clip to the animated one. Empty if they are the same.</param>
/// <param name="Keys">At least one key, sorted by time.</param>
public sealed record MotionTrack(string Path, MotionProperty Property, IReadOnlyList<MotionKey> Keys)
{
    public float ValueAt(float time)
    {
        if (time <= Keys[0].Time)
            return Keys[0].Value;
        for (var i = 1; i < Keys.Count; i++)
        {
            var before = Keys[i - 1];
            var key = Keys[i];
            if (time < key.Time)
                return before.Value + (key.Value - before.Value) * key.Easing.At((time - before.Time) / (key.Time - before.Time));
        }

        return Keys[^1].Value;
    }
}
