using Hufu.Game.Settings;

namespace Hufu.SiegeField;

/// <summary>Disables the field's decorations according to the player's quality setting. Shadows follow this setting on their own.</summary>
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
