using Hufu.BattleView;

namespace Hufu.SiegeField;

/// <summary>One figure of a force. It marches, attacks, or stands and cheers from time to time.</summary>
internal sealed class Soldier
{
    private const string Idle = "idle1";
    private const float SpritePixelsPerUnit = 40;

    /// <summary>Size of the box in which a tap hits the figure, for a figure with size 1.</summary>
    private static readonly Vector3 body = new(0.8f, 1.7f, 0.8f);

    private const int SlowerRate = 16;
    private const float LongestDelay = 2;
    private const float LeastRest = 3;
    private const float MostRest = 10;
    private const float ArrivalDistance = 1;

    private readonly float startTime = Chance.Any.NextSingle() * LongestDelay;
    private readonly float idleTime = float.Lerp(LeastRest, MostRest, Chance.Any.NextSingle());
    private readonly Vector3 place;
    private readonly string attack;
    private readonly string ready;
    private float startTimer;
    private float idleTimer;

    public Soldier(Node parent, SoldierType kind, Vector3 place, float size)
    {
        this.place = place;
        idleTimer = idleTime;
        (attack, ready) = Chance.Any.Next(2) == 0 ? ("attack1", "ready1") : ("attack2", "ready2");
        Figure = new Node("Soldier", parent).Add(new SpriteCharacter
        {
            CharacterName = Const.GetSoldierTypeName(kind),
            Scale = size / SpritePixelsPerUnit,
            FPS = SlowerRate + Chance.Any.Next(2),
            IsBattle = false,
            HasShadow = false,
        });
        Figure.Node.Add(new Pickable { Center = Vector3.UnitY * body.Y / 2 * size, Size = body * size });
    }

    public SpriteCharacter Figure { get; }

    /// <summary>Speed of the figure, as a multiple of the force's speed.</summary>
    public float SpeedFactor { get; init; } = 1;

    /// <summary>Factor for the figure's distance from the center of the force. A value below 1 makes the figures stand closer together.</summary>
    public float Closeness { get; set; } = 1;

    /// <summary>
    /// The gate in which the force stands or through which it is marching; null if there is none. Used to keep this figure out of the walls beside
    /// the gate.
    /// </summary>
    public Gateway? Gate { get; set; }

    public bool IsAttacking => Figure.isPlaying(attack);

    public void Stand(Vector3 anchor, Vector3 front)
    {
        Figure.Node.Position = PlaceBy(anchor);
        Figure.Node.Rotation = Turns.Towards(front);
        startTimer = startTime;
        Play(Idle);
    }

    /// <summary>Moves the figure for one frame while its force marches. Returns false when the figure has arrived.</summary>
    /// <param name="anchor">The position to which the force marches.</param>
    /// <param name="front">Direction in which the figure looks when it has arrived.</param>
    /// <param name="step">Distance that the force covers in this frame.</param>
    /// <param name="clip">Name of the animation that the figure plays on the way.</param>
    /// <param name="isEager">Whether the figure starts at once. If false, the figure starts after a random delay.</param>
    public bool March(Vector3 anchor, Vector3 front, float step, string clip, bool isEager)
    {
        if (!isEager && (startTimer -= Time.Delta) >= 0)
            return true;
        var way = PlaceBy(anchor) - Figure.Node.Position;
        if (way.Length() <= ArrivalDistance)
        {
            Figure.Node.Rotation = Turns.Towards(front);
            Play(Idle);
            return false;
        }

        Play(clip, isEager ? 1 : 2);
        Figure.Node.Rotation = Turns.Towards(way);
        Figure.Node.Position = ClearOfWalls(Figure.Node.Position + Vector3.Normalize(way) * MathF.Min(step * SpeedFactor, way.Length()));
        return true;
    }

    public void Strike(Quaternion facing)
    {
        Figure.Node.Rotation = facing;
        Play(attack);
    }

    public void Rest(Vector3 anchor, Vector3 front)
    {
        if (Figure.isPlaying(Idle) && (idleTimer -= Time.Delta) < 0)
        {
            idleTimer = idleTime;
            Figure.play(ready, isLoop: false);
        }
        else if (!Figure.isPlaying(Idle) && !Figure.isPlaying(ready))
        {
            Stand(anchor, front);
        }
    }

    private Vector3 PlaceBy(Vector3 anchor) => ClearOfWalls(anchor + place * Closeness);

    private Vector3 ClearOfWalls(Vector3 point) => Gate?.Clear(point) ?? point;

    private void Play(string clip, float speed = 1)
    {
        if (Figure.isPlaying(clip))
            return;
        Figure.changeSpeed(speed);
        Figure.play(clip, isLoop: true, startTime: -1);
    }
}
