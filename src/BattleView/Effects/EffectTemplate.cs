using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>An effect as described in the effects file.</summary>
/// <param name="Loops">Whether the effect lasts until it is ended.</param>
/// <param name="Shake">How much the camera shakes, as a fraction of the picture; 0 for not at all.</param>
/// <param name="ShakeAt">Seconds from the start of the effect until the camera shakes.</param>
/// <param name="Sound">Played where the effect starts, unless the caller passes another sound.</param>
internal sealed record EffectTemplate(string Name, EffectLayer[] Layers, bool Loops, float Shake, float ShakeAt, string Sound)
{
    /// <summary>Seconds until its last mote has disappeared; negative if the effect loops.</summary>
    public float LifeTime { get; } = Loops ? -1 : Layers.Select(static layer => layer.End).DefaultIfEmpty().Max();

    /// <summary>Returns the same effect in another color.</summary>
    public EffectTemplate Tinted(Color color) => this with { Layers = Array.ConvertAll(Layers, layer => layer with { Color = color }) };

    public void Draw(EffectCanvas canvas, Vector3 position, Vector3 forward, float age, int seed)
    {
        var place = new EffectPlace(position, forward, age, seed, Loops);
        foreach (var layer in Layers)
            layer.Draw(place, canvas);
    }
}
