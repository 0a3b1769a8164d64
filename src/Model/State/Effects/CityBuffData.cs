namespace Hufu.Game.State;

/// <summary>Something that gives bonuses to all heroes of the player, such as a city, the player's office or a guild technology.</summary>
public sealed record CityBuffData(EffectData.BuffType Type, int[] BuffId)
{
    /// <summary>Id of the city; 0 if the bonus doesn't come from a city.</summary>
    public int CityId { get; init; }

    /// <summary>Id of the hero who gives the bonus, for example one of the player's advisers. -1 if no hero is set.</summary>
    public int ClassId { get; init; } = -1;

    /// <summary>Id of the guild technology; 0 if the bonus doesn't come from one.</summary>
    public int SkillId { get; init; }

    public int SkillLevel { get; init; }
}
