using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>Heroes in battle: riders with a cape, a tall plume and a weapon that is seen from afar.</summary>
public static class Champions
{
    private static readonly SKColor Skin = new(0xF0, 0xC4, 0x9A);
    private static readonly SKColor Steel = new(0xD6, 0xE0, 0xE4);
    private static readonly SKColor Shaft = new(0x6E, 0x33, 0x26);

    /// <summary>Heroes are this much larger than soldiers.</summary>
    private const float Size = 1.22f;

    public static void Build(Solid s, Weapon weapon, SKColor cloth, SKColor? horse, Move move, float phase)
    {
        var fall = move == Move.Dead ? phase * phase : 0;
        using var whole = s.At(fall * 1.4f, fall * 0.4f, 0, 0, Size, lean: 82 * fall);
        if (horse is { } coat) Soldiers.Mount(s, cloth, coat, move, phase);
        using var seat = Soldiers.Saddle(s, move);
        Rider(s, weapon, cloth, move, phase);
    }

    /// <summary>A hero high on an elephant.</summary>
    public static void OnElephant(Solid s, SKColor cloth, Move move, float phase)
    {
        var fall = move == Move.Dead ? phase * phase : 0;
        using var whole = s.At(fall * 2.2f, fall * 0.9f, 0, lean: 82 * fall);
        Soldiers.Elephant(s, cloth, move, phase);
        using var tower = s.At(0, 2.6f, 0, 0, 1.1f);
        Rider(s, Weapon.Spear, cloth, move, phase);
    }

    private static void Rider(Solid s, Weapon weapon, SKColor cloth, Move move, float phase)
    {
        Soldiers.Trunk(s, Troop.Cavalry, cloth);
        Soldiers.Head(s, Troop.Cavalry, cloth);
        Plume(s, cloth);
        Cape(s, cloth, move, phase);
        var blow = Soldiers.Reach(move, phase);
        var right = new Vector3(0.42f, 0.92f + blow * 0.2f, 0.22f + blow * 0.42f);
        var left = weapon is Weapon.Bow ? new Vector3(-0.24f, 1.1f, 0.56f)
            : weapon is Weapon.Twin ? new Vector3(-0.42f, 0.92f + blow * 0.2f, 0.22f + blow * 0.42f)
            : new Vector3(-0.3f, 0.84f, 0.3f);
        Arm(s, new(-0.32f, 1.16f, 0), left, cloth);
        Arm(s, new(0.32f, 1.16f, 0), right, cloth);
        var way = Vector3.Normalize(Vector3.Lerp(new Vector3(0.05f, 1, 0.12f), new Vector3(-0.1f, 0.12f, 1), blow));
        if (weapon == Weapon.Twin) Arms.Build(s, Weapon.Sword, left, way * new Vector3(-1, 1, 1), cloth);
        Arms.Build(s, weapon == Weapon.Twin ? Weapon.Sword : weapon, weapon == Weapon.Bow ? left : right, way, cloth);
    }

    private static void Arm(Solid s, Vector3 shoulder, Vector3 hand, SKColor cloth)
    {
        s.Ink();
        s.Bar(shoulder, hand, 0.14f, 0.1f, cloth, 6);
        s.Ball(hand, new(0.1f), Skin, 3, 6);
        s.Ink();
        s.Ball(shoulder, new(0.2f, 0.16f, 0.2f), Palette.Gold, 4, 7);
    }

    private static void Plume(Solid s, SKColor cloth)
    {
        s.Ink();
        Vector3[] way = [new(0, 1.92f, -0.02f), new(0, 2.3f, -0.16f), new(0, 2.34f, -0.5f), new(0, 2.06f, -0.74f)];
        for (var i = 1; i < way.Length; i++) s.Bar(way[i - 1], way[i], 0.13f - i * 0.02f, 0.12f - i * 0.03f, cloth.Lighter(0.12f), 6);
    }

    private static void Cape(Solid s, SKColor cloth, Move move, float phase)
    {
        s.Ink();
        var lift = move == Move.Run ? 0.55f : 0.12f;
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

    /// <summary>Weapons, each from the hand that holds it along the way it points.</summary>
    public static class Arms
    {
        public static void Build(Solid s, Weapon weapon, Vector3 hand, Vector3 way, SKColor cloth)
        {
            var side = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitX));
            switch (weapon)
            {
                case Weapon.Glaive:
                    Pole(s, hand, way, cloth);
                    s.Ink();
                    for (var i = 0; i < 4; i++)
                        s.Bar(Blade(hand, way, side, i), Blade(hand, way, side, i + 1), 0.15f - i * 0.012f, i == 3 ? 0.02f : 0.14f - i * 0.012f, Steel, 4);
                    break;
                case Weapon.Halberd:
                    Pole(s, hand, way, cloth);
                    Point(s, hand + way * 1.5f, way, 0.6f);
                    foreach (var turn in (int[])[-1, 1])
                    {
                        s.Ink();
                        s.Bar(hand + way * 1.5f + side * turn * 0.1f, hand + way * 1.62f + side * turn * 0.42f, 0.12f, 0.2f, Steel, 4);
                    }
                    break;
                case Weapon.Serpent:
                    Pole(s, hand, way, cloth);
                    s.Ink();
                    s.Bar(hand + way * 1.35f, hand + way * 1.75f, 0.1f, 0.36f, Steel, 4);
                    s.Bar(hand + way * 1.75f, hand + way * 1.95f, 0.36f, 0.12f, Steel, 4);
                    break;
                case Weapon.Spear:
                    Pole(s, hand, way, cloth);
                    Point(s, hand + way * 1.5f, way, 0.55f);
                    break;
                case Weapon.Sword:
                    s.Ink();
                    s.Bar(hand - way * 0.16f, hand + way * 0.12f, 0.05f, 0.14f, Palette.Gold, 6);
                    s.Bar(hand + way * 0.12f, hand + way * 1.1f, 0.09f, 0.07f, Steel, 4);
                    s.Bar(hand + way * 1.1f, hand + way * 1.28f, 0.07f, 0, Steel, 4);
                    break;
                case Weapon.Bow:
                    Bow(s, hand);
                    break;
                case Weapon.Fan:
                    s.Ink();
                    for (var i = -3; i <= 3; i++)
                    {
                        var feather = Vector3.Normalize(way + side * i * 0.26f);
                        s.Bar(hand, hand + feather * 0.75f, 0.03f, 0.11f, i % 2 == 0 ? SKColors.White : Palette.Silk, 4);
                    }
                    break;
            }
        }

        private static Vector3 Blade(Vector3 hand, Vector3 way, Vector3 side, int i) =>
            hand + way * (1.35f + i * 0.2f) + side * (0.1f + MathF.Sin(i * 0.8f) * 0.16f);

        private static void Pole(Solid s, Vector3 hand, Vector3 way, SKColor cloth)
        {
            s.Ink();
            s.Bar(hand - way * 0.95f, hand + way * 1.5f, 0.05f, 0.05f, Shaft, 5);
            s.Bar(hand + way * 1.42f, hand + way * 1.3f, 0.07f, 0.15f, cloth, 6);
        }

        private static void Point(Solid s, Vector3 from, Vector3 way, float length)
        {
            s.Ink();
            s.Bar(from, from + way * length * 0.25f, 0.04f, 0.13f, Steel, 4);
            s.Bar(from + way * length * 0.25f, from + way * length, 0.13f, 0, Steel, 4);
        }

        private static void Bow(Solid s, Vector3 hand)
        {
            s.Ink();
            var last = hand + new Vector3(0, -0.8f, -0.3f);
            for (var i = 1; i <= 6; i++)
            {
                var part = i / 3f - 1;
                var next = hand + new Vector3(0, part * 0.8f, 0.08f - part * part * 0.38f);
                s.Bar(last, next, 0.055f, 0.055f, Shaft, 5);
                last = next;
            }
            s.Bar(hand + new Vector3(0, -0.8f, -0.3f), hand + new Vector3(0, 0.8f, -0.3f), 0.016f, 0.016f, Palette.Silk, 3);
        }
    }
}
