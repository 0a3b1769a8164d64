/*
 * Builds figures from colored bars, boxes and balls and adds them to the Solid that the caller
 * passes in: soldiers on foot, riders, elephants with a crew, villagers and an ox. No pose is
 * stored between calls. Move and phase go through curve functions such as Reach, Raise and Draw,
 * and the results become hand and foot positions or nested scopes of Solid.At. Build opens the
 * scope for falling over and hands on to Foot, Rider or Elephant. The order of calls matters: a
 * shape follows the scopes that are open when it is added, and belongs to the outline part started
 * by the last Ink.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>
/// Builds the six soldier types. Clothes, shields and plumes have the color of the soldier's side. A man is 1.8 units high and looks along +z.
/// </summary>
public static class Soldiers
{
    private static readonly SKColor skin = new(0xF0, 0xC4, 0x9A);
    private static readonly SKColor steel = new(0xC4, 0xCE, 0xD2);
    private static readonly SKColor leather = new(0x8A, 0x58, 0x38);
    private static readonly SKColor dark = new(0x3A, 0x30, 0x30);
    private static readonly SKColor straw = new(0xE2, 0xBE, 0x72);
    private static readonly SKColor horse = new(0x9A, 0x62, 0x3E);
    private static readonly SKColor hide = new(0x8E, 0x92, 0x9A);

    /// <summary>Builds a soldier in the pose for one moment of an animation.</summary>
    /// <param name="camp">Color of the soldier's side.</param>
    /// <param name="phase">The moment, from 0 (start) to 1 (end).</param>
    public static void Build(Solid s, Troop kind, SKColor camp, Move move, float phase)
    {
        // Squaring makes the fall speed up: at phase 0.5, a man on foot has turned by only 22.5 of
        // his 90 degrees. For other moves fall is 0, and the scope below changes nothing.
        var fall = move == Move.Dead ? phase * phase : 0;
        // A negative tilt throws a man on his back, towards -z. A positive lean drops an animal on
        // its side, towards -x. The offsets push the opposite way, so that the body ends up about
        // where it stood, and lift it so that its thickness doesn't sink into the ground.
        using var fallen = kind switch
        {
            Troop.Cavalry => s.At(fall * 1.2f, fall * 0.35f, 0, lean: 82 * fall),
            Troop.Elephant => s.At(fall * 2.1f, fall * 0.9f, 0, lean: 82 * fall),
            _ => s.At(0, fall * 0.25f, fall * 0.8f, tilt: -90 * fall),
        };
        switch (kind)
        {
            case Troop.Cavalry: Rider(s, camp, move, phase); break;
            // The crew is a callback because it has to be built while the elephant's own scopes
            // are open. Only then does it rear and sway with the animal.
            case Troop.Elephant: Elephant(s, camp, move, phase, () => Crew(s, camp, move, phase)); break;
            default: Foot(s, kind, camp, move, phase); break;
        }
    }

    private static void Foot(Solid s, Troop kind, SKColor camp, Move move, float phase)
    {
        var isShooter = kind is Troop.Archer or Troop.Crossbow;
        var blow = isShooter ? Draw(move, phase) : Reach(move, phase);
        // While running, Reach still returns 0.6, so a spear is carried half lowered. The lunge
        // must be 0 then, or the runner would be shifted forward as in a thrust.
        var lunge = isShooter || IsRunning(move) ? 0 : blow;
        // The running sine is 0 at phase 0 and at phase 1, so the cycle repeats without a jump.
        // Otherwise the feet spread with the size of the lunge, also when it is negative: a lunge
        // of 1 gives 0.06 + 0.26 = 0.32.
        var swing = IsRunning(move) ? MathF.Sin(phase * MathF.Tau) * 0.38f : 0.06f + MathF.Abs(lunge) * 0.26f;
        using var step = s.At(0, Raise(move, phase) * 0.16f, lunge * 0.22f);
        // The legs are built before the body scope opens, so the feet don't turn, lean or bob with
        // the upper body.
        Legs(s, swing);
        // A positive tilt leans towards +z. An archer leans back by up to 20 degrees while he
        // draws, a fighter leans into the thrust, and a crossbowman stays upright because his
        // lunge is 0.
        var tilt = kind == Troop.Archer ? -20 * blow : lunge * 12;
        if (IsRunning(move)) tilt = 11;
        using var body = s.At(0, Bob(move, phase), 0, isShooter ? 0 : Twist(move, phase), tilt: tilt);
        Trunk(s, kind, camp);
        Head(s, kind, camp);
        if (move == Move.Rout) EmptyHands(s, camp, swing);
        else Arms(s, kind, camp, blow, IsRunning(move) ? swing : 0, Raise(move, phase));
    }

    private static void EmptyHands(Solid s, SKColor camp, float swing)
    {
        foreach (var side in (int[])[-1, 1])
        {
            // The hands are half a unit above the shoulders, which are at 1.16, so the arms are
            // thrown up.
            var hand = new Vector3(side * 0.56f, 1.66f, side * swing * 0.6f);
            s.Ink();
            s.Bar(new(side * 0.32f, 1.16f, 0), hand, 0.13f, 0.1f, camp, 6);
            s.Ball(hand, new(0.11f), skin, 3, 6);
        }
    }

    /// <summary>Builds a walking person without weapons.</summary>
    /// <param name="hat">Whether the person wears a straw hat.</param>
    public static void Villager(Solid s, SKColor cloth, float phase, bool hat = true)
    {
        var swing = MathF.Sin(phase * MathF.Tau) * 0.26f;
        Legs(s, swing);
        // The troop kind only selects a look here: Archer gives a trunk without armour and a cap,
        // Crossbow gives the straw hat. Changes to these soldiers in Trunk or Head also change the
        // villagers.
        Trunk(s, Troop.Archer, cloth);
        Head(s, hat ? Troop.Crossbow : Troop.Archer, cloth);
        foreach (var side in (int[])[-1, 1])
        {
            // The minus sign moves each hand against the foot on its side: with a swing of 0.26,
            // the foot at +x is at z = 0.26 and the hand above it at -0.26.
            var hand = new Vector3(side * 0.38f, 0.72f, -side * swing);
            s.Ink();
            s.Bar(new(side * 0.32f, 1.16f, 0), hand, 0.13f, 0.1f, cloth, 6);
            s.Ball(hand, new(0.1f), skin, 3, 6);
        }
    }

    /// <summary>
    /// The foot at +x moves forward by swing and the other one back by the same amount; a negative
    /// value swaps them. The hips stay in place. Each leg is its own part, so it keeps its outline
    /// where the two overlap.
    /// </summary>
    internal static void Legs(Solid s, float swing)
    {
        foreach (var side in (int[])[-1, 1])
        {
            s.Ink();
            var foot = new Vector3(side * 0.17f, 0.1f, side * swing);
            s.Bar(new Vector3(side * 0.15f, 0.62f, 0), foot, 0.14f, 0.11f, dark.Lighter(0.18f), 5);
            s.Box(foot.X, 0, foot.Z + 0.06f, 0.2f, 0.13f, 0.34f, dark);
        }
    }

    internal static void Trunk(Solid s, Troop kind, SKColor camp)
    {
        var armoured = kind is Troop.Infantry or Troop.Shield or Troop.Cavalry;
        s.Ink();
        s.Box(0, 0.46f, 0, 0.72f, 0.3f, 0.54f, camp.Darker(0.12f), 0.82f);
        s.Ink();
        s.Box(0, 0.72f, 0, 0.58f, 0.52f, 0.42f, armoured ? Palette.Mix(steel, camp, 0.72f) : camp, 1.12f);
        // The belt is wider and deeper than the body at this height, otherwise it would disappear
        // inside.
        s.Box(0, 0.70f, 0, 0.62f, 0.09f, 0.47f, leather);
        // The front of the gold plate is at z = 0.215 + 0.02 = 0.235. The chest widens upwards and
        // reaches about 0.231 at the plate's upper edge, so a slightly deeper chest would swallow
        // the plate.
        if (!armoured) s.Box(0, 0.84f, 0.02f, 0.44f, 0.3f, 0.44f, leather.Lighter(0.1f), 1.1f);
        else s.Box(0, 0.95f, 0.215f, 0.2f, 0.2f, 0.04f, Palette.Gold);
    }

    internal static void Face(Solid s)
    {
        s.Ink();
        s.Ball(new(0, 1.47f, 0.02f), new(0.27f, 0.27f, 0.26f), skin, 5, 8);
        // The eyes measure less than 0.13 in each direction, so Box leaves them out while IsFar is
        // set.
        s.Box(-0.1f, 1.45f, 0.245f, 0.05f, 0.09f, 0.03f, dark);
        s.Box(0.1f, 1.45f, 0.245f, 0.05f, 0.09f, 0.03f, dark);
    }

    internal static void Head(Solid s, Troop kind, SKColor camp)
    {
        Face(s);
        s.Ink();
        switch (kind)
        {
            case Troop.Archer:
                s.Bar(new(0, 1.56f, 0), new(0, 1.76f, -0.02f), 0.30f, 0.20f, camp, 8);
                s.Ball(new(0, 1.82f, -0.06f), new(0.13f), dark, 3, 6);
                break;
            case Troop.Crossbow:
                s.Bar(new(0, 1.55f, 0), new(0, 1.84f, 0), 0.48f, 0.04f, straw, 10);
                s.Bar(new(0, 1.53f, 0), new(0, 1.58f, 0), 0.30f, 0.30f, camp, 8);
                // This cone lies just over the straw one, whose radius at this height is about
                // 0.31 against 0.33 here. Only the brim below stays straw-colored.
                s.Bar(new(0, 1.66f, 0), new(0, 1.88f, 0), 0.33f, 0.03f, camp, 10);
                break;
            default:
                s.Bar(new(0, 1.54f, -0.01f), new(0, 1.78f, -0.02f), 0.315f, 0.17f, kind == Troop.Shield ? camp.Darker(0.2f) : steel, 8);
                s.Bar(new(0, 1.52f, -0.01f), new(0, 1.59f, -0.01f), 0.335f, 0.325f, Palette.Gold, 8);
                s.Bar(new(0, 1.76f, -0.02f), new(0, 1.94f, -0.04f), 0.05f, 0.05f, Palette.Gold, 5);
                s.Ball(new(0, 1.98f, -0.12f), new(0.09f, 0.14f, 0.2f), camp, 4, 6);
                break;
        }
    }

    /// <summary>Builds the arms with their weapons. The right hand does the fighting.</summary>
    /// <param name="blow">How far the weapon is thrust forward or the bow is drawn. It rises from 0 to 1 during an attack, and falls back to
    /// 0.</param>
    private static void Arms(Solid s, Troop kind, SKColor camp, float blow, float swing, float raise)
    {
        // The weapons are built from these hand positions, so arm and weapon stay together. A blow
        // of 1 moves a spear hand from z = 0.22 to 0.62, but pulls an archer's right hand back
        // from 0.3 to 0. Only the spear pose uses swing.
        var (left, right) = kind switch
        {
            Troop.Archer => (new Vector3(-0.2f, 1.12f, 0.58f), new Vector3(0.22f, 1.16f, 0.3f - blow * 0.3f)),
            Troop.Crossbow => (new Vector3(-0.1f, 1.04f, 0.52f), new Vector3(0.16f, 0.98f, 0.26f)),
            Troop.Shield => (new Vector3(-0.3f, 0.92f, 0.36f),
                new Vector3(0.44f, 1.0f + blow * 0.35f, 0.14f + blow * 0.3f)),
            _ => (new Vector3(-0.34f, 0.8f, 0.12f - swing), new Vector3(0.42f, 0.88f, 0.22f + blow * 0.4f)),
        };
        right.Y += raise * 0.6f;
        // Bows and crossbows are held with both hands, so the left hand has to rise with the right
        // one. With the other weapons it stays down.
        if (kind is Troop.Archer or Troop.Crossbow) left.Y += raise * 0.6f + blow * 0.1f;
        s.Ink();
        s.Bar(new(-0.32f, 1.16f, 0), left, 0.13f, 0.1f, camp, 6);
        s.Ball(left, new(0.1f), skin, 3, 6);
        s.Ink();
        s.Bar(new(0.32f, 1.16f, 0), right, 0.13f, 0.1f, camp, 6);
        s.Ball(right, new(0.1f), skin, 3, 6);
        switch (kind)
        {
            case Troop.Archer: Bow(s, left, right, camp); break;
            case Troop.Crossbow: Crossbow(s, right); break;
            case Troop.Shield: SwordAndShield(s, left, right, camp, blow); break;
            default: Spear(s, right, blow, camp); break;
        }
    }

    private static void Spear(Solid s, Vector3 hand, float blow, SKColor camp)
    {
        // Lerp doesn't limit its weight, so a negative blow swings the spear past upright: -0.45
        // gives z = 0.12 - 0.45 * 0.88 = -0.28, which points slightly backwards. Normalizing keeps
        // the spear's length the same at each angle.
        var way = Vector3.Normalize(
            Vector3.Lerp(new Vector3(0.02f, 1, 0.12f), new Vector3(-0.08f, 0.16f, 1), blow));
        s.Ink();
        // The shaft reaches 0.9 behind the hand. At rest the hand is at a height of 0.88, so the
        // lower end is about at ground level.
        s.Bar(hand - way * 0.9f, hand + way * 1.5f, 0.045f, 0.04f, leather, 5);
        s.Bar(hand + way * 1.42f, hand + way * 1.32f, 0.06f, 0.13f, camp, 6);
        s.Ink();
        s.Bar(hand + way * 1.5f, hand + way * 1.62f, 0.03f, 0.11f, steel, 4);
        s.Bar(hand + way * 1.62f, hand + way * 1.98f, 0.11f, 0, steel.Lighter(0.4f), 4);
    }

    private static void Bow(Solid s, Vector3 bow, Vector3 hand, SKColor camp)
    {
        s.Ink();
        // This is the curve below at part = -1, the lower tip of the bow.
        var last = bow + new Vector3(0, -0.62f, -0.24f);
        for (var i = 1; i <= 6; i++)
        {
            // Runs from -2/3 to 1. The square bends the bow: i = 3 gives 0, the foremost point at
            // z = 0.06, and i = 6 gives 1, the upper tip at z = 0.06 - 0.3 = -0.24.
            var part = i / 6f * 2 - 1;
            var next = bow + new Vector3(0, part * 0.62f, 0.06f - part * part * 0.3f);
            s.Bar(last, next, 0.045f, 0.045f, leather.Darker(0.1f), 5);
            last = next;
        }
        // The two halves of the string start at the tips of the curve above and meet in the hand,
        // so the string bends as the hand moves back. If the curve changes, these ends have to
        // change with it.
        s.Bar(bow + new Vector3(0, 0.62f, -0.24f), hand, 0.012f, 0.012f, Palette.Silk, 3);
        s.Bar(bow + new Vector3(0, -0.62f, -0.24f), hand, 0.012f, 0.012f, Palette.Silk, 3);
        s.Bar(hand, bow + new Vector3(0.03f, 0.02f, 0.28f), 0.02f, 0.02f, straw, 4);
        s.Ink();
        // The quiver uses body coordinates instead of a hand, so it stays on the back while the
        // arms move.
        s.Bar(new(0.14f, 0.76f, -0.3f), new(-0.12f, 1.3f, -0.34f), 0.11f, 0.13f, leather, 6);
        for (var i = -1; i <= 1; i++)
        {
            s.Bar(new(-0.12f + i * 0.06f, 1.3f, -0.34f), new(-0.2f + i * 0.07f, 1.52f, -0.36f), 0.035f, 0.05f,
                i == 0 ? camp : Palette.Silk, 4);
        }
    }

    private static void Crossbow(Solid s, Vector3 hand)
    {
        s.Ink();
        // Only the height follows the hand. Position and direction are fixed, so the crossbow
        // rises in a cheer but doesn't move with a blow.
        var y = hand.Y + 0.08f;
        s.Box(0.04f, y, 0.5f, 0.1f, 0.1f, 0.85f, leather);
        s.Bar(new(0.04f, y + 0.06f, 0.86f), new(-0.46f, y + 0.06f, 0.64f), 0.05f, 0.03f, dark, 5);
        s.Bar(new(0.04f, y + 0.06f, 0.86f), new(0.54f, y + 0.06f, 0.64f), 0.05f, 0.03f, dark, 5);
        s.Bar(new(-0.46f, y + 0.08f, 0.64f), new(0.54f, y + 0.08f, 0.64f), 0.014f, 0.014f, Palette.Silk, 3);
        s.Bar(new(0.04f, y + 0.13f, 0.4f), new(0.04f, y + 0.13f, 1.04f), 0.02f, 0.02f, steel, 4);
    }

    private static void SwordAndShield(Solid s, Vector3 left, Vector3 right, SKColor camp, float blow)
    {
        s.Ink();
        // Inside this scope the shield is built around its own base, 0.46 below the hand, which
        // puts the hand near the middle. The scope has to close before the sword, which is built
        // in body coordinates.
        using (s.At(left.X - 0.04f, left.Y - 0.46f, left.Z + 0.1f, -14))
        {
            s.Box(0, 0, 0, 0.66f, 0.96f, 0.09f, camp);
            s.Box(0, 0.04f, 0.05f, 0.56f, 0.88f, 0.03f, camp.Lighter(0.14f));
            s.Ball(new(0, 0.5f, 0.08f), new(0.14f, 0.14f, 0.09f), Palette.Gold, 4, 8);
            s.Box(0, 0.94f, 0, 0.7f, 0.07f, 0.12f, Palette.Gold);
            s.Box(0, -0.02f, 0, 0.7f, 0.07f, 0.12f, Palette.Gold);
        }
        // As with the spear, a negative blow carries the blade back beyond its resting direction.
        var way = Vector3.Normalize(Vector3.Lerp(new Vector3(0.15f, 1, 0.3f), new Vector3(-0.3f, 0.1f, 1), blow));
        s.Ink();
        s.Bar(right, right + way * 0.12f, 0.12f, 0.12f, Palette.Gold, 4);
        s.Bar(right + way * 0.12f, right + way * 0.85f, 0.075f, 0.05f, steel.Lighter(0.4f), 4);
        s.Bar(right + way * 0.85f, right + way * 0.98f, 0.05f, 0, steel.Lighter(0.4f), 4);
    }

    private static void Rider(Solid s, SKColor camp, Move move, float phase)
    {
        using var rear = Rear(s, move, phase, 24);
        // The horse is built inside the rearing scope but before the saddle scope, which would
        // otherwise lift and turn it with the rider.
        Mount(s, camp, horse, move, phase);
        using var seat = Saddle(s, move, phase);
        // A rider gets no legs. In the saddle his trunk starts at 0.46 + 0.74 = 1.2, below the top
        // of the saddle cloth at 1.34, so no gap shows.
        Trunk(s, Troop.Cavalry, camp);
        Head(s, Troop.Cavalry, camp);
        if (move == Move.Rout) EmptyHands(s, camp, MathF.Sin(phase * MathF.Tau) * 0.4f);
        else Arms(s, Troop.Cavalry, camp, Reach(move, phase), 0, Raise(move, phase));
    }

    /// <summary>Returns a scope. Until it is disposed, everything that is built sits in the saddle of a horse.</summary>
    internal static Solid.Scope Saddle(Solid s, Move move, float phase) =>
        s.At(0, 0.74f, -0.04f, Twist(move, phase), tilt: IsRunning(move) ? 10 : 14 * Raise(move, phase));

    /// <summary>
    /// Makes an animal and its riders gallop or rear up, depending on the move. This applies to everything that is built until the returned scope is
    /// disposed.
    /// </summary>
    /// <param name="degrees">Angle by which the animal tilts when it rears up.</param>
    internal static Solid.Scope Rear(Solid s, Move move, float phase, float degrees)
    {
        // In an attack, the animal rears while the weapon is drawn back, when Reach is negative,
        // and comes down with the blow.
        var rise = Raise(move, phase) + (move is Move.Attack or Move.Sweep ? MathF.Max(0, -Reach(move, phase)) : 0);
        var gallop = IsRunning(move) ? MathF.Sin(phase * MathF.Tau) : 0;
        // The tilt turns around the origin, between the legs, and would push the hind feet into
        // the ground. The lift makes up for that: with rise 0.45 and 24 degrees, the horse tilts
        // by 10.8 degrees, its hind feet sink by about 0.12 and the lift is 0.13.
        return s.At(0, rise * degrees * 0.012f + MathF.Abs(gallop) * 0.07f, 0, tilt: -rise * degrees + gallop * degrees * 0.14f);
    }

    /// <summary>
    /// Returns how far the hand with the weapon is stretched forward. It is 1 in the middle of a blow, and negative while the hand is drawn back.
    /// </summary>
    internal static float Reach(Move move, float phase) => move switch
    {
        Move.Run => 0.6f,
        Move.Attack => Keys(phase, 0, -0.2f, -0.45f, 0.3f, 1, 0.95f, 0.6f, 0.25f, 0),
        Move.Sweep => Keys(phase, 0, -0.3f, 0.6f, 1, 0.9f, 0.4f, 0),
        Move.Cast => Keys(phase, 0, 0, -0.2f, 0, 0.8f, 0.8f, 0.6f, 0.3f, 0),
        _ => 0,
    };

    /// <summary>Returns how high the weapon is raised above the head, from 0 to 1.</summary>
    internal static float Raise(Move move, float phase) => move switch
    {
        Move.Cheer => Keys(phase, 0.15f, 0.85f, 1, 0.7f, 0.15f),
        Move.Cast => Keys(phase, 0, 0.6f, 1, 1, 0.5f, 0.3f, 0.2f, 0.1f, 0),
        _ => 0,
    };

    /// <summary>
    /// A rout moves legs and body like a run, but Reach returns 0 for it.
    /// </summary>
    internal static bool IsRunning(Move move) => move is Move.Run or Move.Rout;

    /// <summary>Returns by how many degrees the shoulders turn during a blow.</summary>
    private static float Twist(Move move, float phase) => move switch
    {
        Move.Attack => -22 * Reach(move, phase),
        Move.Sweep => Keys(phase, 0, 45, 60, -25, -65, -35, 0),
        _ => 0,
    };

    /// <summary>Returns how far the body is raised at this moment of walking or breathing.</summary>
    private static float Bob(Move move, float phase) => move switch
    {
        Move.Run or Move.Rout => MathF.Abs(MathF.Cos(phase * MathF.Tau)) * 0.09f,
        Move.Idle => MathF.Sin(phase * MathF.Tau) * 0.025f,
        _ => 0,
    };

    /// <summary>Returns how far a bow is drawn, from 0 to 1. The arrow is released shortly after the middle of the attack.</summary>
    private static float Draw(Move move, float phase) => move is Move.Attack or Move.Sweep ? Keys(phase, 0, 0.4f, 0.8f, 1, 1, 0.3f, 0.1f, 0, 0) : 0;

    /// <summary>
    /// Interpolates between the given values. The first one belongs to phase 0, the last one to phase 1, and the others are evenly spaced.
    /// </summary>
    private static float Keys(float phase, params ReadOnlySpan<float> values)
    {
        // With nine values and phase 0.3, place is 2.4: the result lies between the third and the
        // fourth value, with a weight of 0.4 for the latter.
        var place = phase * (values.Length - 1);
        // At phase 1, place is the last index, which has no successor. The limit selects the last
        // pair with a weight of 1 instead. At least two values are needed, because a single one
        // would give index -1.
        var before = Math.Min((int)place, values.Length - 2);
        return Noise.Lerp(values[before], values[before + 1], place - before);
    }

    internal static void Mount(Solid s, SKColor saddle, SKColor coat, Move move, float phase)
    {
        // At the fixed angle of 0.6, both front legs swing forward and both hind legs back. When
        // reach grows below, a rearing horse therefore lifts its front hooves and keeps the hind
        // ones down.
        var gallop = IsRunning(move) ? phase * MathF.Tau : 0.6f;
        var reach = IsRunning(move) ? 0.42f : 0.05f + 0.35f * MathF.Max(Raise(move, phase), MathF.Abs(Reach(move, phase)));
        Quadruped(s, gallop, reach, 0.26f, 0.78f, 0.62f, 0.12f, coat.Darker(0.1f), dark);
        s.Ink();
        s.Ball(new(0, 1.02f, 0), new(0.36f, 0.36f, 0.86f), coat, 5, 8);
        s.Ink();
        s.Bar(new(0, 1.14f, 0.6f), new(0, 1.72f, 0.98f), 0.25f, 0.16f, coat, 7);
        s.Bar(new(0, 1.78f, 0.9f), new(0, 1.52f, 1.38f), 0.17f, 0.11f, coat.Lighter(0.08f), 6);
        s.Bar(new(0.09f, 1.84f, 0.9f), new(0.11f, 2.02f, 0.88f), 0.05f, 0, coat, 4);
        s.Bar(new(-0.09f, 1.84f, 0.9f), new(-0.11f, 2.02f, 0.88f), 0.05f, 0, coat, 4);
        s.Ink();
        s.Box(0, 1.26f, 0.58f, 0.09f, 0.6f, 0.2f, dark, 0.8f);
        s.Bar(new(0, 1.14f, -0.8f), new(0, 0.5f, -1.16f), 0.1f, 0.05f, dark, 5);
        s.Ink();
        s.Box(0, 0.84f, 0, 0.8f, 0.5f, 0.72f, saddle.Darker(0.1f), 0.8f);
        s.Box(0, 0.82f, 0, 0.83f, 0.07f, 0.75f, Palette.Gold);
    }

    /// <summary>Builds the ox that pulls a cart.</summary>
    internal static void Ox(Solid s, Move move, float phase)
    {
        SKColor coat = new(0x8A, 0x6A, 0x50);
        // Only Run makes the ox walk. In other moves its feet shift by at most 0.03.
        Quadruped(s, phase * MathF.Tau, move == Move.Run ? 0.22f : 0.03f, 0.3f, 0.7f, 0.62f, 0.13f, coat.Darker(0.1f), dark);
        s.Ink();
        s.Ball(new(0, 1.0f, 0), new(0.48f, 0.46f, 1), coat, 5, 8);
        s.Ink();
        s.Ball(new(0, 1.18f, 1.1f), new(0.3f, 0.3f, 0.42f), coat.Lighter(0.08f), 4, 7);
        foreach (var side in (int[])[-1, 1])
            s.Bar(new(side * 0.2f, 1.36f, 1.05f), new(side * 0.62f, 1.68f, 1.1f), 0.08f, 0, Palette.Silk, 5);
    }

    private static void Quadruped(
        Solid s, float phase, float reach, float spread, float hip, float along, float thick, SKColor color,
            SKColor hoof)
    {
        (int Side, int End, float Lead)[] legs = [(-1, 1, 0), (1, 1, 0.7f), (-1, -1, 3.1f), (1, -1, 3.8f)];
        // The leads are in radians. The hind legs follow about half a turn after the front ones,
        // and the legs of a pair are 0.7 apart, which gives a gallop.
        foreach (var leg in legs)
        {
            s.Ink();
            var swing = MathF.Sin(phase + leg.Lead) * reach;
            var top = new Vector3(leg.Side * spread, hip, leg.End * along);
            // A foot is lifted only while it is in front of its hip: a swing of 0.42 raises it by
            // 0.147. At rest it is at 0.1, the height of the hoof, so the sole touches the ground.
            var foot = new Vector3(leg.Side * spread, 0.1f + MathF.Max(0, swing) * 0.35f, leg.End * along + swing);
            s.Bar(top, foot, thick * 1.3f, thick, color, 6);
            s.Bar(foot, foot - new Vector3(0, 0.1f, 0), thick * 1.05f, thick * 1.2f, hoof, 6);
        }
    }

    /// <summary>Builds an elephant with a tower on its back.</summary>
    /// <param name="crew">Builds the people in the tower.</param>
    internal static void Elephant(Solid s, SKColor camp, Move move, float phase, Action crew)
    {
        using var rear = Rear(s, move, phase, move is Move.Attack or Move.Sweep ? 42 : 14);
        Quadruped(s, phase * MathF.Tau, IsRunning(move) ? 0.3f : 0.04f, 0.55f, 1.2f, 0.8f, 0.3f,
            hide.Darker(0.08f), Palette.Silk);
        s.Ink();
        s.Ball(new(0, 1.75f, -0.05f), new(0.98f, 0.95f, 1.4f), hide, 6, 9);
        s.Ink();
        s.Ball(new(0, 2.05f, 1.5f), new(0.62f, 0.66f, 0.6f), hide.Lighter(0.06f), 5, 8);
        foreach (var side in (int[])[-1, 1])
        {
            s.Ink();
            s.Ball(new(side * 0.84f, 2.05f, 1.3f), new(0.42f, 0.56f, 0.12f), hide.Darker(0.06f), 4, 8);
            s.Bar(new(side * 0.3f, 1.72f, 1.9f), new(side * 0.42f, 1.5f, 2.5f), 0.1f, 0.07f, Palette.Silk, 5);
            s.Bar(new(side * 0.42f, 1.5f, 2.5f), new(side * 0.38f, 1.74f, 2.86f), 0.07f, 0, Palette.Silk, 5);
            s.Box(side * 0.36f, 2.12f, 1.98f, 0.08f, 0.12f, 0.08f, dark);
        }
        s.Ink();
        // In an attack the trunk goes up and down once, highest at phase 0.5. Otherwise it follows
        // Raise.
        var lift = move is Move.Attack or Move.Sweep ? MathF.Sin(phase * MathF.PI) * 0.9f : Raise(move, phase) * 1.1f;
        // The two upper points are fixed to the head, and the tip rises twice as far as the point
        // before it: a lift of 0.9 takes it from 0.55 to 2.35.
        Vector3[] trunk = [new(0, 1.9f, 1.95f), new(0, 1.4f, 2.3f), new(0, 0.9f + lift, 2.4f + lift * 0.3f),
            new(0, 0.55f + lift * 2, 2.62f)];
        // Each segment starts with the radius at which the previous one ended (0.25, 0.2, 0.15,
        // 0.1), so the trunk has no steps.
        for (var i = 1; i < trunk.Length; i++)
            s.Bar(trunk[i - 1], trunk[i], 0.3f - i * 0.05f, 0.25f - i * 0.05f, hide.Lighter(0.04f), 7);
        s.Ink();
        s.Box(0, 2.32f, 1.62f, 0.62f, 0.4f, 0.5f, camp, 0.7f);
        s.Box(0, 1.35f, -0.1f, 2.1f, 1.34f, 1.5f, camp, 0.72f);
        s.Box(0, 1.3f, -0.1f, 2.16f, 0.12f, 1.56f, Palette.Gold);
        s.Ink();
        s.Box(0, 2.66f, -0.1f, 1.24f, 0.5f, 1.2f, leather, 1.08f);
        s.Box(0, 3.12f, -0.1f, 1.4f, 0.1f, 1.36f, Palette.Gold);
        // The crew's trunk starts at 0.46 + 2.5 = 2.96, below the tower's rim, which hides the
        // missing legs.
        using (s.At(0, 2.5f, 0)) crew();
    }

    private static void Crew(Solid s, SKColor camp, Move move, float phase)
    {
        Trunk(s, Troop.Archer, camp);
        Head(s, Troop.Archer, camp);
        // The bow stays partly drawn in all moves. Only Raise moves the arms.
        Arms(s, Troop.Archer, camp, 0.4f, 0, Raise(move, phase));
    }
}
