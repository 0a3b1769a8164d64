using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>The player's friendship with a hero.</summary>
/// <param name="Exp">Points earned towards the next level. The next level begins at <see cref="Need"/> points.</param>
public readonly record struct Friendship(int Level, int Exp)
{
    public static int TopLevel => PlayerCommonDataTable.Instance.random()?.FriendShipMaxLevel ?? 0;

    public bool IsBest => Level >= TopLevel;

    public HeroFriendshipLevelUpData? Terms => HeroFriendshipLevelUpTable.Instance.findByLevel(Math.Min(Level, TopLevel));

    public int Need => Terms?.Exp ?? 0;

    public float Share => Need == 0 ? 0 : (float)Exp / Need;

    /// <summary>Returns the friendship after a change by the given number of points, which can be negative.</summary>
    public Friendship Moved(int points)
    {
        var moved = this with { Exp = Exp + points };
        while (!moved.IsBest && moved.Need > 0 && moved.Exp >= moved.Need)
            moved = new Friendship(moved.Level + 1, moved.Exp - moved.Need);
        while (moved is { Exp: < 0, Level: > 0 })
            moved = new Friendship(moved.Level - 1, moved.Exp + new Friendship(moved.Level - 1, 0).Need);
        return moved with { Exp = Math.Clamp(moved.Exp, 0, moved.Need) };
    }
}
