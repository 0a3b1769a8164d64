namespace Hufu.Game.RedPoints;

/// <summary>
/// New players get a present on each day of their first week. This is the present for one day. The value is -1 if the day is still to come, 0 if the
/// present can be taken, and 1 if it was taken.
/// </summary>
public sealed class ActInfo(int id, int value)
{
    public int mID { get; } = id;

    public int mValue { get; set; } = value;
}
