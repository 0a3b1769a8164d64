namespace Hufu.Engine;

/// <summary>One value of one object through the time of a clip.</summary>
/// <param name="Path">The object below the one that plays the clip; empty for that one itself.</param>
/// <param name="Property">What changes.</param>
/// <param name="Keys">At least one, in the order of time.</param>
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
