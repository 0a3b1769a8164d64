using Hufu.Tables;

namespace Hufu.LocalServer.Gathering;

/// <summary>One of the four resources that teams gather. Contains the ids that awards, effects and goals use for this resource.</summary>
/// <param name="SpeedEffect">Id of the effect that speeds up gathering.</param>
/// <param name="TimeEffect">Id of the effect that lets a team gather for longer.</param>
/// <param name="Trip">Type of the goals that count how often a team has brought home this resource.</param>
/// <param name="Amount">Type of the goals that count the amount brought home.</param>
internal sealed record Goods(AwardItemType Item, string NameKey, int SpeedEffect, int TimeEffect, GoalType Trip, GoalType Amount)
{
    public static Goods Of(ResourceType type) => type switch
    {
        ResourceType.RESOURCE_PROVISIONS =>
            new(AwardItemType.PROVISIONS, "LOC_UI_COMMON_PROVISIONS", 35, 39, GoalType.RESOURCE_PROVISIONS, GoalType.GATHER_PROVISION_NUM),
        ResourceType.RESOURCE_WOOD => new(AwardItemType.WOOD, "LOC_UI_COMMON_WOOD", 37, 41, GoalType.RESOURCE_WOOD, GoalType.GATHER_WOOD_NUM),
        ResourceType.RESOURCE_STONE => new(AwardItemType.STONE, "LOC_UI_COMMON_STONE", 36, 40, GoalType.RESOURCE_STONE, GoalType.GATHER_STONE_NUM),
        ResourceType.RESOURCE_IRON => new(AwardItemType.IRON, "LOC_UI_COMMON_IRON", 34, 38, GoalType.RESOURCE_IRON, GoalType.GATHER_IRON_NUM),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "Teams don't gather this."),
    };
}
