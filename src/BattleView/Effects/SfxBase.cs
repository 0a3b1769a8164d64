using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>An effect that is currently playing, either at a fixed position or on a fighter that it follows.</summary>
internal sealed class SfxBase(EffectTemplate template)
{
    private const float SoundFade = 0.1f;

    private float startsAt;
    private int seed;
    private Voice? sound;

    public EffectTemplate Template => template;

    public Vector3 Position { get; set; }

    public Vector3 Forward { get; set; }

    /// <summary>The figure that the effect follows; null if the effect stays at <see cref="Position"/>.</summary>
    public FighterFigure? Carrier { get; set; }

    /// <summary>Whether the effect ends when the fighter that it follows dies.</summary>
    public bool HasHost { get; set; }

    /// <summary>Duration in seconds; negative if the effect lasts until other code ends it.</summary>
    public float LifeTime { get; set; }

    public void Reset()
    {
        Carrier = null;
        HasHost = false;
        LifeTime = template.LifeTime;
        sound = null;
    }

    public void Play(float now, int newSeed, string soundName)
    {
        startsAt = now;
        seed = newSeed;
        if (soundName.Length == 0)
            return;
        if (HasHost)
            sound = Audio.PlayOn(soundName, Carrier!.Node);
        else
            Audio.PlayAndForget(soundName, Carrier?.Node, Position);
    }

    /// <summary>Updates the position of the effect. Returns false if the effect has ended.</summary>
    public bool Follow(float now)
    {
        if (Carrier is { } carrier)
        {
            Position = carrier.Node.Position;
            Forward = carrier.Fighter.Forward;
        }

        if (!HasHost || Carrier!.Fighter.IsAlive)
            return LifeTime < 0 || now - startsAt < LifeTime;
        sound?.Stop(SoundFade);
        return false;
    }

    public void Draw(EffectCanvas canvas, float now) => template.Draw(canvas, Position, Forward, MathF.Max(0, now - startsAt), seed);
}
