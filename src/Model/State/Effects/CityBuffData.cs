namespace Hufu.Game.State;

/// <summary>A source of bonuses for all heroes of the player, such as a city, a title or a guild technology.</summary>
public sealed record CityBuffData(EffectData.BuffType Type, int[] BuffId)
{
    /// <summary>Id of the city, if the bonus comes from one.</summary>
    public int CityId { get; init; }

    /// <summary>The hero class, if the bonus comes from the atlas or an adviser.</summary>
    public int ClassId { get; init; } = -1;

    /// <summary>Id of the guild technology, if the bonus comes from one.</summary>
    public int SkillId { get; init; }

    public int SkillLevel { get; init; }
}
