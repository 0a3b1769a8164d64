namespace Hufu.Pages.Guild;

/// <summary>A condition for the next level of a technology.</summary>
/// <param name="ConditionID">The kind of condition. For the first three kinds there is no page that helps the player to meet them.</param>
public sealed record GuildTechConditionWrapper(int ConditionID, string Desc, bool Achieve)
{
    public const int GuildLevel = 1;
    public const int OneAtATime = 2;
    public const int Coins = 4;

    private const int LastWithoutWay = 3;

    public bool NotShowGetWay => ConditionID is >= GuildLevel and <= LastWithoutWay;
}
