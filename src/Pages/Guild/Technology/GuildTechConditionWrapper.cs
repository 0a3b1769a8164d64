namespace Hufu.Pages.Guild;

/// <summary>A condition for the next level of a technology.</summary>
/// <param name="ConditionID">The kind of condition, for example <see cref="Coins"/>. Some kinds have a button that opens a page where the player can
/// meet the condition. Kinds 1 to 3 have no such button.</param>
public sealed record GuildTechConditionWrapper(int ConditionID, string Desc, bool Achieve)
{
    public const int GuildLevel = 1;
    public const int OneAtATime = 2;
    public const int Coins = 4;

    private const int LastWithoutWay = 3;

    public bool NotShowGetWay => ConditionID is >= GuildLevel and <= LastWithoutWay;
}
