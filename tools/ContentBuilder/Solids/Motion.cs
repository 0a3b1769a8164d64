namespace Hufu.ContentBuilder.Solids;

/// <summary>An animation of a model. It consists of poses at equal intervals, and the game interpolates between them.</summary>
/// <param name="Names">All names by which the game plays the animation.</param>
public sealed record Motion(string[] Names, Move Move, int Poses, float Seconds, bool Loops)
{
    public static readonly Motion[] Hero =
    [
        new(["idle1", "idle", "ready1", "ready2", "stand1"], Move.Idle, 6, 2.4f, true),
        new(["run1", "rune1", "runq1"], Move.Run, 8, 0.6f, true),
        new(["walk1"], Move.Run, 8, 1.1f, true),
        new(["attack1", "attack2", "attackX3"], Move.Attack, 8, 0.8f, false),
        new(["skillshifa", "skilltuci"], Move.Attack, 10, 1.6f, false),
        new(["dead1", "dead2"], Move.Dead, 6, 0.7f, false),
    ];

    /// <summary>The animations of heroes who lead a legion in battle. The game plays each of them as fast as the hero's action requires.</summary>
    public static readonly Motion[] Leader =
    [
        new(["idle1", "idle", "stand1"], Move.Idle, 4, 2.4f, true),
        new(["run1", "rune1", "runq1", "walk1"], Move.Run, 8, 0.6f, true),
        new(["attack1", "skilltuci", "skillduoci"], Move.Attack, 8, 1.1f, false),
        new(["attack2", "skillhengsao", "skillpikan"], Move.Sweep, 12, 1.1f, false),
        new(["ready1", "skillzhanhou"], Move.Cheer, 6, 1.4f, false),
        new(["skillshifa", "skillxuli"], Move.Cast, 8, 1.6f, false),
        new(["dead1"], Move.Dead, 6, 0.7f, false),
    ];

    /// <summary>Used for models that don't move: a single animation with a single pose.</summary>
    public static readonly Motion[] Rest = [new(["idle1"], Move.Idle, 1, 1, true)];

    /// <summary>The only animation of troops that are shown fighting on the world map.</summary>
    public static readonly Motion[] Fighter = [new(["idle1"], Move.Attack, 8, 0.9f, true)];

    /// <summary>The animations of travelling people and vehicles: one for standing and one for moving.</summary>
    public static readonly Motion[] Traveller =
    [
        new(["idle1", "idle"], Move.Idle, 4, 2.4f, true),
        new(["run1", "walk1", "Take 001"], Move.Run, 8, 1, true),
    ];
}
