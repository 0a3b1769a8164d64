namespace Hufu.Battle;

/// <summary>
/// Calculates the positions of the fighters in a legion's formation. These positions are called slots. They are relative to the point to which the
/// legion is moving: x is the distance to the right, and y is the distance forward. Slot 0 belongs to the hero. If there are fewer soldiers than
/// slots, the last slots stay empty.
/// </summary>
internal abstract class FormationShape
{
    private const float MarchSpacing = 0.8f;

    public static FormationShape Block { get; } = new BlockShape();

    public static FormationShape Wedge { get; } = new WedgeShape();

    public static FormationShape Square { get; } = new SquareShape();

    /// <summary>Index at which <see cref="Fill"/> stores the hero's slot. <see cref="Lay"/> then moves the hero's slot to index 0.</summary>
    protected abstract int HeroSlot { get; }

    public abstract int CountSlots(int length);

    public void Lay(LegionKind kind, bool isIdle, Span<Slot> slots)
    {
        Fill(kind.Length, kind.Interval, isIdle, slots);
        (slots[0], slots[HeroSlot]) = (slots[HeroSlot], slots[0]);
    }

    protected abstract void Fill(int length, float interval, bool isIdle, Span<Slot> slots);

    /// <param name="IsExact">Whether the fighter stands exactly here, without a random offset.</param>
    public readonly record struct Slot(Vector2 Offset, bool IsExact = false);

    /// <summary>
    /// A rectangular formation. It consists of columns of four fighters each, which are added alternately on the left and on the right.
    /// </summary>
    private sealed class BlockShape : FormationShape
    {
        private const int Ranks = 4;

        protected override int HeroSlot => Ranks - 1;

        public override int CountSlots(int length) => Ranks * length;

        protected override void Fill(int length, float interval, bool isIdle, Span<Slot> slots)
        {
            var spacing = isIdle ? interval : interval * MarchSpacing;
            for (var i = 0; i < slots.Length; i++)
            {
                var (file, rank) = Math.DivRem(i, Ranks);
                slots[i] = new Slot(new Vector2(file % 2 == 1 ? -(file + 1) / 2 : file / 2, (Ranks - 1) / 2f - rank) * spacing);
            }
        }
    }

    /// <summary>A wedge: each row has one slot more than the row before it.</summary>
    private sealed class WedgeShape : FormationShape
    {
        private static readonly Vector2 restSpacing = new(1, 0.6f);
        private static readonly Vector2 rideSpacing = new(0.5f, 0.6f * 1.8f);

        protected override int HeroSlot => 11;

        public override int CountSlots(int length) => length * (length + 1) / 2;

        protected override void Fill(int length, float interval, bool isIdle, Span<Slot> slots)
        {
            var spacing = interval * (isIdle ? restSpacing : rideSpacing);
            var next = 0;
            for (var row = 0; row < length; row++)
            {
                for (var i = 0; i <= row; i++)
                {
                    var fromLeft = i == row ? row : (i + 1) % row;
                    slots[next++] = new Slot(new Vector2(fromLeft - row / 2f, (length - 1) / 2f - row) * spacing, IsExact: fromLeft == 0);
                }
            }
        }
    }

    /// <summary>
    /// A square formation. Its slots form rings around the centre, and the inner rings are filled first. Each ring is filled clockwise, starting at
    /// the front left corner.
    /// </summary>
    private sealed class SquareShape : FormationShape
    {
        private static readonly Vector2[] sides = [Vector2.UnitX, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitY];

        protected override int HeroSlot => 6;

        public override int CountSlots(int length) => length * length;

        protected override void Fill(int length, float interval, bool isIdle, Span<Slot> slots)
        {
            var spacing = isIdle ? interval : interval * MarchSpacing;
            var next = 0;
            var at = Vector2.Zero;
            if (length % 2 == 1)
                slots[next++] = new Slot(at, IsExact: true);
            for (var steps = 1 + length % 2; steps < length; steps += 2)
            {
                at += new Vector2(-1, 1);
                foreach (var side in sides)
                {
                    for (var i = 0; i < steps; i++, at += side)
                        slots[next++] = new Slot(at * spacing);
                }
            }
        }
    }
}
