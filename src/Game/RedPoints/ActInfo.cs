namespace Hufu.Game.RedPoints;

/// <summary>A day of the first week: -1 is still to come, 0 has a present waiting, 1 is taken.</summary>
public sealed class ActInfo(int id, int value)
{
    public int mID { get; } = id;

    public int mValue { get; set; } = value;
}
