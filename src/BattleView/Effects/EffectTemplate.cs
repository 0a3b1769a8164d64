using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>An effect as its file describes it.</summary>
/// <param name="Loops">It lasts until it is ended.</param>
/// <param name="Shake">By what share of the picture the camera shakes; 0 not at all.</param>
/// <param name="ShakeAt">Seconds from its start to the shaking.</param>
/// <param name="Sound">Heard where it starts, unless whoever plays it brings a sound.</param>
internal sealed record EffectTemplate(string Name, EffectLayer[] Layers, bool Loops, float Shake, float ShakeAt, string Sound)
{
    /// <summary>Seconds until its last mote is gone; below 0 when it loops.</summary>
    public float LifeTime { get; } = Loops ? -1 : Layers.Select(static layer => layer.End).DefaultIfEmpty().Max();

    /// <summary>The same in another color.</summary>
    public EffectTemplate Tinted(Color color) => this with { Layers = Array.ConvertAll(Layers, layer => layer with { Color = color }) };

    public void Draw(EffectCanvas canvas, Vector3 position, Vector3 forward, float age, int seed)
    {
        var place = new EffectPlace(position, forward, age, seed, Loops);
        foreach (var layer in Layers)
            layer.Draw(place, canvas);
    }
}
