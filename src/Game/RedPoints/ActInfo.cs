namespace Hufu.Game.RedPoints;

/// <summary>A present for a new player. There is one for each of their first seven days.</summary>
/// <param name="id">Number of the day. The first day is 0.</param>
/// <param name="value">-1 if the player can't take the present yet, 0 if they can take it now, 1 if they have taken it.</param>
public sealed class ActInfo(int id, int value)
{
    public int mID { get; } = id;

    public int mValue { get; set; } = value;
}
