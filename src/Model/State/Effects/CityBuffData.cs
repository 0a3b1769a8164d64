namespace Hufu.Game.State;

/// <summary>One source of bonuses for all heroes of the player: a city, a title, a technology ...</summary>
public sealed record CityBuffData(EffectData.BuffType Type, int[] BuffId)
{
    /// <summary>The city of a city's bonus.</summary>
    public int CityId { get; init; }

    /// <summary>The hero class of an atlas entry or a work agent.</summary>
    public int ClassId { get; init; } = -1;

    /// <summary>The guild technology.</summary>
    public int SkillId { get; init; }

    public int SkillLevel { get; init; }
}
