namespace Hufu.Pages.Guild;

/// <summary>A condition for the next level of a technology.</summary>
/// <param name="ConditionID">The kind of condition: <see cref="GuildLevel"/>, <see cref="OneAtATime"/> or <see cref="Coins"/>. If the player has too
/// few coins, a button shows where to get more. The other kinds have no such button.</param>
public sealed record GuildTechConditionWrapper(int ConditionID, string Desc, bool Achieve)
{
    public const int GuildLevel = 1;
    public const int OneAtATime = 2;
    public const int Coins = 4;

    private const int LastWithoutWay = 3;

    public bool NotShowGetWay => ConditionID is >= GuildLevel and <= LastWithoutWay;
}
