namespace Hufu.SiegeField;

/// <summary>Calculates where the figures of a force stand. They form groups of four foot soldiers, two riders or one elephant.</summary>
internal static class Formation
{
    /// <summary>
    /// Angle in radians from one group of a large force to the next. The groups stand on a spiral around the center of the force. This angle spreads
    /// them evenly.
    /// </summary>
    private const float GoldenAngle = 2.39996f;

    /// <summary>
    /// How far the position and size of each figure differ at random from the exact values, as a fraction of the figure's size. Without this, the
    /// formation would look too regular.
    /// </summary>
    private const float Disorder = 0.07f;

    private static readonly Vector2[] onFoot = [new(-0.7f, 0.05f), new(0.05f, 0.62f), new(0.7f, -0.05f), new(-0.05f, -0.62f)];
    private static readonly Vector2[] riders = [new(-0.55f, 0.25f), new(0.55f, -0.25f)];
    private static readonly Vector2[] alone = [Vector2.Zero];

    /// <summary>
    /// The kinds of soldiers in a mixed force. The kind of each group of figures is picked from this list at random. Common kinds are therefore
    /// listed several times.
    /// </summary>
    private static readonly SoldierType[] mix =
    [
        .. new[] { SoldierType.SOLDIER_ARCHER, SoldierType.SOLDIER_CROSSBOWMAN, SoldierType.SOLDIER_INFANTRY, SoldierType.SOLDIER_SWORD_SHIELD }
            .SelectMany(static kind => Enumerable.Repeat(kind, 4)),
        SoldierType.SOLDIER_CAVALRY, SoldierType.SOLDIER_CAVALRY, SoldierType.SOLDIER_ELEPHANT,
    ];

    /// <summary>
    /// How a force looks from above, with one entry for each size of a force. An entry contains the number of groups, the scale of the figures, and
    /// the radius of the circle in which the groups stand.
    /// </summary>
    private static readonly (int Groups, float Size, float Reach)[] fromAbove = [(1, 6.4f, 0), (2, 5.6f, 7), (3, 5, 8.5f), (5, 4.4f, 10), (7, 4, 11)];
    private static readonly (int Groups, float Size, float Reach)[] fromNear = [(4, 3.1f, 8), (5, 3, 9), (7, 2.8f, 10), (9, 2.6f, 11), (12, 2.4f, 11.5f)];

    /// <summary>Returns the kind, position and size of each figure. Positions are relative to the center of the force.</summary>
    public static IEnumerable<(SoldierType Kind, Vector3 Place, float Size)> Of(ForceFigures look)
    {
        var (groups, size, reach) = (look.IsBottom ? fromNear : fromAbove)[(int)look.Size];
        for (var group = 0; group < groups; group++)
        {
            var kind = look.Soldiers == SoldierType.INVALID ? mix[Chance.Any.Next(mix.Length)] : look.Soldiers;
            var (sin, cos) = MathF.SinCos(groups <= 5 ? MathF.Tau * (group + 0.5f) / groups : group * GoldenAngle);
            var middle = new Vector2(sin, cos) * reach * (groups <= 5 ? 0.75f : MathF.Sqrt((group + 0.5f) / groups));
            var (places, scale) = kind switch
            {
                SoldierType.SOLDIER_CAVALRY => (riders, 0.86f),
                SoldierType.SOLDIER_ELEPHANT => (alone, 0.8f),
                _ => (onFoot, 1),
            };
            foreach (var place in places)
            {
                var at = middle + (place + new Vector2(Stray(), Stray())) * size;
                yield return (kind, new Vector3(at.X, 0, at.Y), size * scale * (1 + Stray() / 2));
            }
        }

        static float Stray() => (Chance.Any.NextSingle() * 2 - 1) * Disorder;
    }
}
