using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>The description of an effect in a battle.</summary>
/// <param name="Loops">Whether the effect lasts until other code ends it.</param>
/// <param name="Shake">How strongly the effect shakes the camera; 0 for not at all. See <see cref="CameraShakeEffect.Shake"/>.</param>
/// <param name="ShakeAt">Seconds after the start of the effect at which the camera begins to shake.</param>
/// <param name="Sound">Name of the sound to play at the start of the effect; empty for none.</param>
internal sealed record EffectTemplate(string Name, EffectLayer[] Layers, bool Loops, float Shake, float ShakeAt, string Sound)
{
    /// <summary>Duration of the effect in seconds; -1 if the effect loops.</summary>
    public float LifeTime { get; } = Loops ? -1 : Layers.Select(static layer => layer.End).DefaultIfEmpty().Max();

    /// <summary>Returns a copy of the effect in which all layers have the given color.</summary>
    public EffectTemplate Tinted(Color color) => this with { Layers = Array.ConvertAll(Layers, layer => layer with { Color = color }) };

    public void Draw(EffectCanvas canvas, Vector3 position, Vector3 forward, float age, int seed)
    {
        var place = new EffectPlace(position, forward, age, seed, Loops);
        foreach (var layer in Layers)
            layer.Draw(place, canvas);
    }
}
