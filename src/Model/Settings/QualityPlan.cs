namespace Hufu.Game.Settings;

/// <summary>How much the game draws.</summary>
public enum QualityPlan
{
    PLAN_LOW,
    PLAN_MEDIUM,
    PLAN_HIGH,
}
