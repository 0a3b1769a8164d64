/*
 * Fades models by scaling the alpha of their materials' colours. OnStart records the materials
 * with their full colours, BeginFadeEffect sets direction and duration, and OnUpdate moves the
 * share from 0 to 1, then calls done.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Fades the models of its node in or out. They are invisible until the first fade.</summary>
public sealed class GameObjectFadeEffect : Component
{
    private readonly List<(Material Material, Vector4 Color)> looks = [];
    private float seconds;
    private float elapsed;
    private bool isFadingOut;
    private Action? done;

    public void BeginFadeEffect(bool isFadingOut, float seconds, Action? done = null)
    {
        this.isFadingOut = isFadingOut;
        this.seconds = seconds;
        this.done = done;
        elapsed = 0;
        Show(0);
    }

    protected override void OnStart()
    {
        foreach (var renderer in Node.AllBelow<MeshRenderer>())
        {
            var color = renderer.OwnMaterial.GetVector("_Color");
            looks.Add((renderer.OwnMaterial, color == Vector4.Zero ? Vector4.One : color));
        }

        Show(0);
    }

    protected override void OnUpdate()
    {
        // Both are 0 before the first fade, so nothing runs then, and the division below never
        // gets a zero duration.
        if (elapsed >= seconds)
            return;
        elapsed += Time.Delta;
        Show(Math.Min(elapsed, seconds) / seconds);
        if (elapsed >= seconds)
            done?.Invoke();
    }

    private void Show(float share)
    {
        // Scales the recorded alpha, not the current one. For alpha 0.8 and share 0.25, fading in
        // gives 0.2 and fading out 0.6.
        foreach (var (material, color) in looks)
            material.Set("_Color", color with { W = color.W * (isFadingOut ? 1 - share : share) });
    }
}
