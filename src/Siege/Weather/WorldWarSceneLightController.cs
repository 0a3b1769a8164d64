using Hufu.Game.Settings;

namespace Hufu.SiegeField;

/// <summary>Leaves out what only adorns the field, by the player's plan of quality. Shadows follow that plan by themselves.</summary>
public sealed class WorldWarSceneLightController : Component
{
    public Node Sfx;
    public Node Lights;

    protected override void OnWake()
    {
        var plan = SettingManager.Instance.QualityPlanSetting;
        Sfx.Active = plan != QualityPlan.PLAN_LOW;
        Lights.Active = plan == QualityPlan.PLAN_HIGH;
    }
}
