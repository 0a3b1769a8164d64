using Hufu.Game.Settings;

namespace Hufu.SiegeField;

/// <summary>Hides some decorations of the field if the player has chosen a lower quality.</summary>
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
