using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>An effect that plays at a fixed position or follows a fighter. It ends when its time is over, or when the fighter dies.</summary>
internal sealed class SfxBase(EffectTemplate template)
{
    private const float SoundFade = 0.1f;

    private float startsAt;
    private int seed;
    private Voice? sound;

    public EffectTemplate Template => template;

    public Vector3 Position { get; set; }

    public Vector3 Forward { get; set; }

    /// <summary>The figure that the effect follows; null for a fixed position.</summary>
    public FighterFigure? Carrier { get; set; }

    /// <summary>Whether the effect ends when its carrier dies.</summary>
    public bool HasHost { get; set; }

    /// <summary>Duration in seconds; negative if the effect lasts until it is ended.</summary>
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

    /// <summary>Updates the position. Returns false when the effect has ended.</summary>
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
