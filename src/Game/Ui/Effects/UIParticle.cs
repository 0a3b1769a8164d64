/*
 * Swaps the shader of each particle system for its clipping variant and passes the panel's
 * rectangle to the material in every late update, so that the clipping follows a moving panel. The
 * dictionary of original shaders also records which systems are clipped at present. Enabling the
 * component sets this up, and disabling it restores the shaders.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// Hides the parts of particles that are outside of a panel. Applies to all particle systems on this component's node and its descendants.
/// </summary>
public sealed class UIParticle : Component
{
    public Panel? Panel;

    private readonly List<ParticleSystem> systems = [];
    private readonly Dictionary<ParticleSystem, string> shaders = [];

    /// <summary>
    /// A change takes effect only with the next call of SetClippingForPartilceSystem.
    /// </summary>
    public bool IsPanelClipping { get; set; } = true;

    public void SetClippingForPartilceSystem()
    {
        // Must come first: otherwise Clip would take a clipping shader for the original and look
        // for a variant of the variant.
        RemoveAllDrawParticles();
        if (!IsPanelClipping || Panel == null)
            return;
        Node.CollectInChildren(systems, includeInactive: true);
        foreach (var system in systems)
            Clip(system);
        WriteClip();
    }

    /// <summary>Ends the clipping: restores the particles' original shaders, so that particles outside the panel are visible too.</summary>
    public void RemoveAllDrawParticles()
    {
        foreach (var (system, shader) in shaders)
            system.OwnMaterial.Shader = shader;
        shaders.Clear();
        systems.Clear();
    }

    protected override void OnEnable() => SetClippingForPartilceSystem();

    protected override void OnDisable() => RemoveAllDrawParticles();

    protected override void OnLateUpdate() => WriteClip();

    private void Clip(ParticleSystem system)
    {
        var material = system.OwnMaterial;
        var clipping = $"Hidden/{material.Shader} 1";
        // Such a system stays out of the dictionary, so it keeps its shader and is drawn
        // unclipped.
        if (!Material.HasShader(clipping))
        {
            Log.Warning($"no clipping shader found for shader {material.Shader}");
            return;
        }

        shaders[system] = material.Shader;
        material.Shader = clipping;
    }

    private void WriteClip()
    {
        if (shaders.Count == 0 || Panel is not { } panel)
            return;
        var corners = panel.WorldCorners();
        var (low, high) = (corners[0], corners[2]);
        var half = (high - low) / 2;
        var center = (high + low) / 2;
        var softness = panel.ClipSoftness;
        var sharpness = new Vector4(
            softness.X > 0 ? half.X / softness.X : 1000,
            softness.Y > 0 ? half.Y / softness.Y : 1000,
            0,
            1);
        // Maps the panel to -1 to 1 on both axes. From x = 2 to 6, center 4 and half 2 give offset
        // -2 and factor 0.5: 2 becomes -1, and 6 becomes 1.
        var range = new Vector4(-center.X / half.X, -center.Y / half.Y, 1 / half.X, 1 / half.Y);
        foreach (var system in shaders.Keys)
        {
            system.OwnMaterial.Set("_ClipRange0", range);
            system.OwnMaterial.Set("_ClipArgs0", sharpness);
        }
    }
}
