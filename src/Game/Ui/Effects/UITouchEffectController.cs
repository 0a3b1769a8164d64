using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Shows sparks where the player touches the screen, above everything else.</summary>
public sealed class UITouchEffectController : Component
{
    private const float Seconds = 1.5f;

    public Node TouchEffect;

    private float timer;

    /// <summary>Starts the effect again, at a position in interface units from the center of the screen.</summary>
    public void ShowEffect(Vector2 place)
    {
        timer = 0;
        TouchEffect.Active = false;
        TouchEffect.LocalPosition = new Vector3(place, 0);
        TouchEffect.Active = true;
    }

    protected override void OnWake()
    {
        Node.SurviveSceneLoads();
        foreach (var system in Node.AllBelow<ParticleSystem>(includeInactive: true))
            system.OwnMaterial.Queue = Panels.AboveAll;
        TouchEffect.Active = false;
    }

    protected override void OnEnable() => UiInput.Touched += ShowEffect;

    protected override void OnDisable() => UiInput.Touched -= ShowEffect;

    protected override void OnUpdate()
    {
        timer += Time.Delta;
        if (timer > Seconds)
            TouchEffect.Active = false;
    }
}
