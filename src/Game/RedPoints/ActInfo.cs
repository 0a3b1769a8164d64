namespace Hufu.Game.RedPoints;

/// <summary>
/// One day of the presents for a player's first week. The value is -1 if the day is still to come, 0 if its present can be taken, and 1 if the
/// present was taken.
/// </summary>
public sealed class ActInfo(int id, int value)
{
    public int mID { get; } = id;

    public int mValue { get; set; } = value;
}
