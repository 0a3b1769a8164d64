using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// A layer of a battle effect: a group of particles (motes) with the same look. The file content/battle/effects.txt explains the properties.
/// </summary>
/// <remarks>The position of each mote is calculated from the age of the effect. So nothing has to be stored between frames, and the effect can run at
/// any speed.</remarks>
internal sealed record EffectLayer
{
    /// <summary>Fraction of a particle's lifetime during which it fades in. <see cref="Fading"/> is the fraction during which it fades out.</summary>
    private const float Appearing = 0.1f;
    private const float Fading = 0.4f;

    /// <summary>Name of the layer's sprite. "$" means that the layer uses the sprite that is set for the whole effect.</summary>
    public required string Mark { get; init; }

    public Rect Uv { get; init; }

    public MotePose Pose { get; init; }

    public int Count { get; init; } = 1;

    public float Start { get; init; }

    public float Over { get; init; }

    public float Life { get; init; } = 1;

    /// <summary>Whether the particles are visible during the whole effect, without fading in and out.</summary>
    public bool Stays { get; init; }

    public Vector2 Size { get; init; } = new(10, 10);

    public float Wide { get; init; } = 1;

    public float Area { get; init; }

    public float Ring { get; init; }

    public float Height { get; init; }

    public float Ahead { get; init; }

    public float Out { get; init; }

    public float Go { get; init; }

    public float Up { get; init; }

    public float Arc { get; init; }

    public float Orbit { get; init; }

    public float Spin { get; init; }

    public float Turn { get; init; }

    public float Tilt { get; init; }

    /// <summary>Color of the layer's particles. If it is null, they get the color of the whole effect.</summary>
    public Color? Color { get; init; }

    public float Alpha { get; init; } = 1;

    public float Light { get; init; }

    public float End => Start + Over + Life;

    public void Draw(in EffectPlace place, EffectCanvas canvas)
    {
        for (var mote = 0; mote < Count; mote++)
        {
            var lived = (place.Age - Start - Over * mote / Count) / Life;
            if (Stays)
                Draw(place, canvas, mote, mote, 0);
            else if (lived >= 0 && (place.Loops || lived < 1))
                Draw(place, canvas, mote, mote + (int)lived * Count, lived % 1);
        }
    }

    /// <summary>Returns a random-looking number from 0 to 1, which is always the same for the same arguments.</summary>
    /// <param name="mote">Number of the particle.</param>
    /// <param name="use">Number of the property that is calculated, for example 2 for the direction. Each property has its own number, so that it
    /// gets its own random value.</param>
    private static float Chance(int seed, int mote, int use)
    {
        var hash = (uint)(seed * 374761393 + mote * 668265263 + use * 974634777);
        hash = (hash ^ hash >> 13) * 1274126177;
        return (hash >> 8) / (float)(1 << 24);
    }

    private void Draw(in EffectPlace place, EffectCanvas canvas, int index, int mote, float share)
    {
        var seconds = Stays ? place.Age : share * Life;
        var eased = 1 - (1 - share) * (1 - share) * (1 - share);
        var variety = Count > 1 && Ring == 0 ? 0.7f + 0.6f * Chance(place.Seed, mote, 1) : 1;
        var bearing = Ring > 0 ? index * MathF.Tau / Count : mote * 2.4f + place.Seed + Chance(place.Seed, mote, 2);
        var (sin, cos) = MathF.SinCos(bearing + float.DegreesToRadians(Orbit) * (Ring > 0 ? place.Age : seconds));
        var outwards = new Vector3(cos, 0, sin);
        var position = place.Position
            + outwards * (Ring + Area * MathF.Sqrt(Chance(place.Seed, mote, 3)) + Out * variety * eased)
            + place.Forward * (Ahead + Go * share)
            + Vector3.UnitY * (Height + Up * share + Arc * variety * 4 * share * (1 - share));
        var alpha = Stays ? Alpha : Alpha * MathF.Min(1, MathF.Min(share / Appearing + 0.25f, (1 - share) / Fading));
        var half = float.Lerp(Size.X, Size.Y, eased) * variety / 2;
        var angle = float.DegreesToRadians(Tilt + Spin * seconds + Turn * (Chance(place.Seed, mote, 4) * 2 - 1));
        var way = Out == 0 && Go == 0 && Up == 0 ? place.Forward : outwards * Out + place.Forward * Go + Vector3.UnitY * Up;
        canvas.Draw(Pose, position, Pose == MotePose.Along ? way : place.Forward, angle, new Vector2(half * Wide, half), Uv, Marks.Tint(Color!.Value, alpha, Light));
    }
}
