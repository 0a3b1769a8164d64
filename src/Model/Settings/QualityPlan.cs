namespace Hufu.Game.Settings;

/// <summary>The levels of graphics quality.</summary>
public enum QualityPlan
{
    PLAN_LOW,
    PLAN_MEDIUM,
    PLAN_HIGH,
}
