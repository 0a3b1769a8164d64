using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>
/// Builds heroes on horseback. Heroes for battles are built without a head, because the game adds the head that matches the hero's portrait.
/// </summary>
public static class Champions
{
    /// <summary>
    /// Color of the triangle that marks the neck in the models of bodies and heads. No other facet may have this color, because the game uses it to
    /// find the triangle.
    /// </summary>
    private static readonly SKColor neck = new(1, 2, 3);

    private static readonly SKColor skin = new(0xF0, 0xC4, 0x9A);

    /// <summary>Size of heroes relative to soldiers.</summary>
    private const float Size = 1.22f;

    /// <summary>Builds a hero. A hero for battles is built without a head, because the game adds the head that matches the hero's portrait.</summary>
    /// <param name="horse">Color of the horse. Null for no horse.</param>
    /// <param name="camp">For a hero in battle: the color of the hero's side. The cape, the saddle and the flag get this color. Null for heroes
    /// outside of battles.</param>
    public static void Build(Solid s, Weapon weapon, SKColor cloth, SKColor? horse, Move move, float phase, SKColor? camp = null)
    {
        var fall = move == Move.Dead ? phase * phase : 0;
        using var whole = s.At(fall * 1.4f, fall * 0.4f, 0, 0, Size, lean: 82 * fall);
        using var rear = Soldiers.Rear(s, move, phase, 30);
        if (horse is { } coat) Soldiers.Mount(s, camp ?? cloth, coat, move, phase);
        using var seat = Soldiers.Saddle(s, move, phase);
        Rider(s, weapon, cloth, camp, move, phase);
    }

    /// <summary>Builds the head for a hero in battle from the hero's portrait.</summary>
    public static void Head(Solid s, HeroLook look, SKColor camp)
    {
        ChampionHats.Build(s, look, camp);
        Neck(s);
    }

    /// <summary>Builds a hero who rides an elephant.</summary>
    public static void OnElephant(Solid s, SKColor cloth, SKColor camp, Move move, float phase)
    {
        var fall = move == Move.Dead ? phase * phase : 0;
        using var whole = s.At(fall * 2.2f, fall * 0.9f, 0, lean: 82 * fall);
        Soldiers.Elephant(s, camp, move, phase, () =>
        {
            using var size = s.At(0, 0, 0, 0, Size);
            Rider(s, Weapon.Spear, cloth, camp, move, phase);
        });
    }

    private static void Rider(Solid s, Weapon weapon, SKColor cloth, SKColor? camp, Move move, float phase)
    {
        Soldiers.Trunk(s, Troop.Cavalry, cloth);
        if (camp is { } color)
        {
            Neck(s);
            Flag(s, color, phase);
        }
        else
        {
            ChampionHats.Helmet(s, cloth);
        }

        Cape(s, camp ?? cloth, move, phase);
        var blow = Soldiers.Reach(move, phase);
        var raise = new Vector3(0, Soldiers.Raise(move, phase) * 0.65f, 0);
        var right = new Vector3(0.42f, 0.92f + blow * 0.2f, 0.22f + blow * 0.42f) + raise;
        var left = weapon switch
        {
            Weapon.Bow => new Vector3(-0.24f, 1.1f, 0.56f) + raise,
            Weapon.Twin => right * new Vector3(-1, 1, 1),
            _ => new Vector3(-0.3f, 0.84f, 0.3f),
        };
        Arm(s, new(-0.32f, 1.16f, 0), left, cloth);
        Arm(s, new(0.32f, 1.16f, 0), right, cloth);
        var way = Vector3.Normalize(Vector3.Lerp(new Vector3(0.05f, 1, 0.12f), new Vector3(-0.1f, 0.12f, 1), blow));
        if (weapon == Weapon.Twin) Arms.Build(s, Weapon.Sword, left, way * new Vector3(-1, 1, 1), cloth);
        var wielded = weapon == Weapon.Twin ? Weapon.Sword : weapon;
        Arms.Build(s, wielded, weapon == Weapon.Bow ? left : right, way, cloth);
    }

    /// <summary>
    /// Marks the neck with a hidden triangle. Bodies and heads are separate models, and both have this triangle. The game uses it to put the head on
    /// the body.
    /// </summary>
    private static void Neck(Solid s) => s.Triangle(new(0, 0.8f, 0), new(0.2f, 0.8f, 0), new(0, 1, 0), neck);

    /// <summary>Builds a long, waving pennant with a golden hem.</summary>
    private static void Flag(Solid s, SKColor camp, float phase)
    {
        const int strips = 4;
        var foot = new Vector3(-0.16f, 0.7f, -0.36f);
        var top = new Vector3(-0.22f, 3.2f, -0.56f);
        s.Ink();
        s.Bar(foot, top, 0.035f, 0.03f, Houses.DarkWood, 4);
        s.Ball(top, new(0.08f, 0.14f, 0.08f), Palette.Gold, 3, 5);
        s.Ink();
        Vector3 Point(int strip, float down)
        {
            var along = strip / (float)strips;
            var wave = MathF.Sin(phase * MathF.Tau - strip * 1.3f) * 0.16f * along;
            return top + new Vector3(wave - along * 0.3f, -0.12f - along * 0.3f - down * 0.85f * (1 - along * 0.7f), -along * 1.25f);
        }

        for (var strip = 0; strip < strips; strip++)
        {
            Cloth(strip, 0, 0.82f, camp.Lighter(strip % 2 * 0.1f));
            Cloth(strip, 0.82f, 1, Palette.GoldLight);
        }

        // Adds a piece of cloth with a front and a back, because each facet is only visible from one side.
        void Cloth(int strip, float from, float to, SKColor color)
        {
            s.Quad(Point(strip, from), Point(strip + 1, from), Point(strip + 1, to), Point(strip, to), color);
            s.Quad(Point(strip, from), Point(strip, to), Point(strip + 1, to), Point(strip + 1, from), color);
        }
    }

    private static void Arm(Solid s, Vector3 shoulder, Vector3 hand, SKColor cloth)
    {
        s.Ink();
        s.Bar(shoulder, hand, 0.14f, 0.1f, cloth, 6);
        s.Ball(hand, new(0.1f), skin, 3, 6);
        s.Ink();
        s.Ball(shoulder, new(0.2f, 0.16f, 0.2f), Palette.Gold, 4, 7);
    }

    private static void Cape(Solid s, SKColor cloth, Move move, float phase)
    {
        s.Ink();
        var lift = Soldiers.IsRunning(move) ? 0.55f : 0.12f;
        Vector3 Point(int row, int side)
        {
            var along = row / 3f;
            var wave = MathF.Sin(phase * MathF.Tau + row) * 0.05f * row;
            return new Vector3(side * (0.3f + along * 0.16f), 1.2f - along * (0.95f - lift * 0.7f), -0.24f - along * lift - wave);
        }

        for (var row = 0; row < 3; row++)
        {
            var color = (row % 2 == 0 ? cloth : cloth.Darker(0.1f)).Darker(0.15f);
            s.Quad(Point(row, -1), Point(row, 1), Point(row + 1, 1), Point(row + 1, -1), color);
            s.Quad(Point(row, 1), Point(row, -1), Point(row + 1, -1), Point(row + 1, 1), color.Darker(0.2f));
        }
    }
}
