namespace Hufu.Game.RedPoints;

/// <summary>
/// A new player's present for one day of their first week. The value is -1 if the day is still to come, 0 if the present can be taken, and 1 if it
/// was taken.
/// </summary>
public sealed class ActInfo(int id, int value)
{
    public int mID { get; } = id;

    public int mValue { get; set; } = value;
}
