using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>One effect that plays at a place or goes with a fighter, until its time is over or its host dies.</summary>
internal sealed class SfxBase(EffectTemplate template)
{
    private const float SoundFade = 0.1f;

    private float startsAt;
    private int seed;
    private Voice? sound;

    public EffectTemplate Template => template;

    public Vector3 Position { get; set; }

    public Vector3 Forward { get; set; }

    /// <summary>It goes where this figure goes.</summary>
    public FighterFigure? Carrier { get; set; }

    /// <summary>It ends when its carrier dies.</summary>
    public bool HasHost { get; set; }

    /// <summary>Seconds that it lasts; below 0 until it is ended.</summary>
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

    /// <summary>False when it has ended.</summary>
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
