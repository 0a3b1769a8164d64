using System.Numerics;
using System.Runtime.InteropServices;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>When fighters are hurt or healed, shows small health bars above them, and rising numbers with the lost or gained health.</summary>
public sealed class FloatingNumbers() : Renderer(Material.Solid)
{
    /// <summary>
    /// For this many seconds after a number appears, similar hits on soldiers of the same legion are added to that number. Otherwise there would be
    /// hundreds of numbers per second.
    /// </summary>
    private const float GatherSeconds = 0.3f;

    /// <summary>Speed at which numbers rise, in screen units per second.</summary>
    private const float Pace = 70;

    private const float PopSeconds = 0.12f;

    /// <summary>Distance between two digits, as a fraction of their height.</summary>
    private const float Pitch = 0.6f;

    /// <summary>Minimum number of digits for which space is reserved. A number can become longer, because later hits are added to it.</summary>
    private const int LeastDigits = 4;

    /// <summary>
    /// The look of numbers for ordinary attacks. They are small and disappear quickly, so that the more important numbers are noticed.
    /// </summary>
    private static readonly NumberLook common = new(23, 0.6f, Color.Parse("F8F0DC"), Color.Parse("FFB09C"));
    private static readonly NumberLook great = new(33, 0.85f, Color.Parse("FFE08A"), Color.Parse("FF7B5F"));
    private static readonly NumberLook critical = new(46, 1, Color.Parse("FFC83C"), Color.Parse("FF5A3C"));
    private static readonly NumberLook heal = new(32, 0.85f, Color.Parse("8CF09C"), Color.Parse("8CF09C"));

    private readonly List<HUDText> texts = new(256);
    private readonly List<HpBar> bars = new(512);
    private readonly Rect[] digits = new Rect[10];
    private BattleStage? stage;
    private NumberRoom room;
    private QuadBatch batch;
    private Rect minus;
    private Rect plus;
    private Rect white;

    internal IEnumerable<int> Values => texts.Select(static text => text.Value);

    /// <summary>The areas of the screen that the numbers cover at the moment.</summary>
    internal IEnumerable<Rect> Areas
    {
        get
        {
            var toScreen = stage!.Director.MainCamera.ViewProjection;
            foreach (var text in texts)
            {
                if (PlaceOf(text, toScreen) is { } place)
                    yield return text.AreaAt(place);
            }
        }
    }

    internal void Init(BattleStage owner, Marks marks)
    {
        stage = owner;
        room = new NumberRoom(owner.Legions);
        batch = marks.InAir();
        batch.Material.Queue = Panels.FirstQueue - 1;
        minus = marks["-"];
        plus = marks["+"];
        white = Rect.Around(marks["white"].Center, Vector2.Zero);
        for (var digit = 0; digit < digits.Length; digit++)
            digits[digit] = marks[$"{digit}"];
    }

    /// <summary>Shows how much health a fighter has lost.</summary>
    /// <param name="isGreat">Whether the damage was caused by a hero or a skill. The number is larger then.</param>
    internal void ShowDamageValue(FighterFigure figure, int value, bool isCritical, bool isGreat)
    {
        var look = isGreat ? great : common;
        if (isCritical)
            look = critical;
        Show(figure, value, minus, look);
    }

    internal void ShowHealValue(FighterFigure figure, int value) => Show(figure, value, plus, heal);

    /// <summary>Removes old numbers and places new ones. Call this once per frame, after the signs of the legions have been placed.</summary>
    internal void Follow()
    {
        for (var i = texts.Count - 1; i >= 0; i--)
        {
            if (stage!.Now - texts[i].ShownAt < texts[i].Look.Seconds)
                continue;
            texts[i] = texts[^1];
            texts.RemoveAt(texts.Count - 1);
        }

        if (stage!.Director.MainCamera is { IsRunning: true } world)
            GiveRoom(world.ViewProjection);
    }

    protected override void Draw(Camera camera)
    {
        if (stage?.Director.MainCamera is not { IsRunning: true } world)
            return;
        var toScreen = world.ViewProjection;
        var now = stage.Now;
        foreach (ref var bar in CollectionsMarshal.AsSpan(bars))
        {
            if (bar.AlphaAt(now) > 0 && WorldToUIPoint(bar.Figure!.HeadPoint, toScreen) is { } place)
                bar.Draw(batch, place, white, now);
        }

        foreach (ref readonly var text in CollectionsMarshal.AsSpan(texts))
        {
            if (PlaceOf(text, toScreen) is { } place)
                Draw(text, place);
        }

        batch.Flush(camera);
    }

    /// <summary>Moves each new number to a place where it isn't covered and covers no other number.</summary>
    private void GiveRoom(in Matrix4x4 toScreen)
    {
        room.Clear();
        foreach (ref readonly var text in CollectionsMarshal.AsSpan(texts))
        {
            if (text.HasRoom && PlaceOf(text, toScreen) is { } place)
                room.Take(text.AreaAt(place));
        }

        foreach (ref var text in CollectionsMarshal.AsSpan(texts))
        {
            if (text.HasRoom || PlaceOf(text, toScreen) is not { } place)
                continue;
            var way = room.Find(text.AreaAt(place), Pace * text.Look.Seconds);
            text = text with { Offset = text.Offset + way, HasRoom = true };
            room.Take(text.AreaAt(place + way));
        }
    }

    private Vector2? PlaceOf(in HUDText text, in Matrix4x4 toScreen) =>
        WorldToUIPoint(text.WorldPoint, toScreen) + text.Offset + new Vector2(0, Pace * AgeOf(text));

    private float AgeOf(in HUDText text) => MathF.Max(0, stage!.Now - text.ShownAt);

    /// <summary>Returns where a point of the world is on the screen, in interface units. Returns null if the point is behind the camera.</summary>
    private static Vector2? WorldToUIPoint(Vector3 point, in Matrix4x4 toScreen)
    {
        var seen = Vector4.Transform(point, toScreen);
        return seen.W > 0 ? new Vector2(seen.X * Screen.Width, seen.Y * Screen.Height) / (2 * seen.W) : null;
    }

    private void Show(FighterFigure figure, int value, Rect sign, NumberLook look)
    {
        var fighter = figure.Fighter;
        var now = stage!.Now;
        if (bars.Count <= fighter.Id)
            CollectionsMarshal.SetCount(bars, fighter.Id + 1);
        CollectionsMarshal.AsSpan(bars)[fighter.Id].MarkAppear(figure, now);
        if (value <= 0)
            return;
        foreach (ref var text in CollectionsMarshal.AsSpan(texts))
        {
            var isSame = text.Of.Legion == fighter.Legion && text.Of.IsHero == fighter.IsHero && ReferenceEquals(text.Look, look);
            if (!isSame || now - text.ShownAt > GatherSeconds)
                continue;
            text = text with { Value = text.Value + value };
            return;
        }

        texts.Add(new HUDText(fighter, figure.HeadPoint, new Vector2(Chance.Any.Next(-30, 30), Chance.Any.Next(20)), HasRoom: false, value, sign, look, now));
    }

    private void Draw(in HUDText text, Vector2 place)
    {
        var seconds = AgeOf(text);
        var share = seconds / text.Look.Seconds;
        var size = text.Look.Size * (1 + 0.35f * MathF.Max(0, 1 - seconds / PopSeconds));
        var color = Marks.Tint(text.Of.Legion.IsOwn ? text.Look.OverOwn : text.Look.OverEnemy, Math.Clamp((1 - share) * 3, 0, 1));
        place.X += text.Digits * size * Pitch / 2;
        for (int left = text.Digits, rest = text.Value; left >= 0; left--, rest /= 10, place.X -= size * Pitch)
            batch.Add(place, new Vector2(size), left == 0 ? text.Sign : digits[rest % 10], color);
    }

    private sealed record NumberLook(float Size, float Seconds, Color OverEnemy, Color OverOwn);

    private readonly record struct HUDText(
        SoldierControllerBase Of, Vector3 WorldPoint, Vector2 Offset, bool HasRoom, int Value, Rect Sign, NumberLook Look, float ShownAt)
    {
        public int Digits => (int)Math.Log10(Value) + 1;

        /// <summary>Returns the area that the number covers at a position, including its plus or minus sign.</summary>
        public Rect AreaAt(Vector2 place) => Rect.Around(place, new Vector2((Math.Max(Digits, LeastDigits) + 1) * Pitch, 1) * Look.Size);
    }
}
