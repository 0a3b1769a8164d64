namespace Hufu.Pages.Guild;

/// <summary>Something that the next level of a technology takes.</summary>
/// <param name="ConditionID">Its kind; the first three have no place where the player could work on them.</param>
public sealed record GuildTechConditionWrapper(int ConditionID, string Desc, bool Achieve)
{
    public const int GuildLevel = 1;
    public const int OneAtATime = 2;
    public const int Coins = 4;

    private const int LastWithoutWay = 3;

    public bool NotShowGetWay => ConditionID is >= GuildLevel and <= LastWithoutWay;
}
