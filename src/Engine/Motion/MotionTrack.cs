namespace Hufu.Engine;

/// <summary>Animates one property of a node, such as its position, while a <see cref="MotionClip"/> is played.</summary>
/// <param name="Path">Path from the node that plays the clip to the animated node. Empty if the clip animates the node that plays it.</param>
/// <param name="Keys">The values of the property at certain times, sorted by time. There must be at least one.</param>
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
