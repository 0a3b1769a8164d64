using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Finds a velocity that avoids neighbors and walls, and is as close as possible to the desired velocity. Uses only basic arithmetic and square
/// roots, because every machine must get exactly the same result.
/// </summary>
internal sealed class SafeVelocity
{
    /// <summary>Lines whose cross product is smaller than this count as parallel.</summary>
    private const float Parallel = 0.00001f;

    /// <summary>Overlapping agents move apart within this number of seconds. Separating them at once would look abrupt.</summary>
    private const float Parting = 0.1f;

    private Line[] lines = new Line[32];
    private Line[] projected = new Line[32];
    private int count;
    private int firm;

    /// <summary>
    /// A limit for the velocity. If each velocity is seen as a point on a plane, only the points to the left of this line are allowed.
    /// </summary>
    private readonly record struct Line(Vector2 Point, Vector2 Direction);

    public void Begin() => count = firm = 0;

    /// <summary>
    /// Adds a wall that the agent must not cross. Add all walls before you call <see cref="Avoid"/> for other agents. Otherwise, the agent might
    /// cross a wall to avoid another agent.
    /// </summary>
    public void AvoidWall(Wall wall, Vector2 place, Vector2 velocity, float radius, float horizon)
    {
        var nearest = wall.Nearest(place);
        var way = nearest - place;
        if (nearest == wall.From || nearest == wall.To)
        {
            Avoid(way, velocity, velocity, radius, horizon, 1);
        }
        else
        {
            var distance = MathF.Sqrt(Vector2.Dot(way, way));
            var ahead = distance > 0 ? way / distance : new Vector2(-(wall.To - wall.From).Y, (wall.To - wall.From).X);
            var speed = (distance - radius) / (distance > radius ? horizon : Parting);
            Add(new Line(ahead * speed, new Vector2(-ahead.Y, ahead.X)));
        }

        firm = count;
    }

    /// <summary>Limits this agent's velocity, so that it doesn't collide with another agent.</summary>
    /// <param name="way">Vector from this agent to the other agent.</param>
    /// <param name="closing">This agent's velocity minus the other agent's velocity.</param>
    /// <param name="velocity">This agent's current velocity.</param>
    /// <param name="reach">Sum of the radii of both agents.</param>
    /// <param name="horizon">Only collisions within this number of seconds are avoided.</param>
    /// <param name="share">0.5 if both agents avoid each other, 1 if only this agent avoids the other.</param>
    public void Avoid(Vector2 way, Vector2 closing, Vector2 velocity, float reach, float horizon, float share)
    {
        var distance = Vector2.Dot(way, way);
        var time = distance > reach * reach ? horizon : Parting;
        var collisionCourse = way / time;
        var deviation = closing - collisionCourse;
        var length = Vector2.Dot(deviation, deviation);
        var back = Vector2.Dot(deviation, way);
        Vector2 direction;

        // The smallest change of the relative velocity ("closing") that turns a collision course into a safe course, or a safe course into a
        // collision course. On a collision course, the relative velocity must change by this much. On a safe course, it may change by up to this
        // much.
        Vector2 change;
        if (distance <= reach * reach || (back < 0 && back * back > reach * reach * length))
        {
            length = MathF.Sqrt(length);
            var outwards = length > 0 ? deviation / length : Vector2.UnitX;
            direction = new Vector2(outwards.Y, -outwards.X);
            change = outwards * (reach / time - length);
        }
        else
        {
            var leg = MathF.Sqrt(distance - reach * reach);
            direction = Cross(way, deviation) > 0
                ? new Vector2(way.X * leg - way.Y * reach, way.X * reach + way.Y * leg) / distance
                : -new Vector2(way.X * leg + way.Y * reach, -way.X * reach + way.Y * leg) / distance;
            change = direction * Vector2.Dot(closing, direction) - closing;
        }

        Add(new Line(velocity + change * share, direction));
    }

    public Vector2 Find(Vector2 wish, float maxSpeed)
    {
        var size = Vector2.Dot(wish, wish);
        var best = size > maxSpeed * maxSpeed ? wish * (maxSpeed / MathF.Sqrt(size)) : wish;
        var failed = Solve(lines.AsSpan(0, count), maxSpeed, best, false, ref best);
        if (failed < count)
            Compromise(failed, maxSpeed, ref best);
        return best;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>
    /// Finds the best velocity that all limits allow. If there is no such velocity, uses as many limits as possible, beginning with the first.
    /// </summary>
    /// <param name="lines">The limits. Each limit allows only the velocities to the left of its line.</param>
    /// <param name="radius">The maximum speed.</param>
    /// <param name="isDirection">True to find the velocity that goes farthest in the direction of <paramref name="wish"/>, which must then have the
    /// length 1. False to find the velocity that is closest to <paramref name="wish"/>.</param>
    /// <param name="best">Receives the best velocity. If <paramref name="isDirection"/> is false, set this to <paramref name="wish"/> before the
    /// call.</param>
    /// <returns>The number of limits that were used.</returns>
    private static int Solve(ReadOnlySpan<Line> lines, float radius, Vector2 wish, bool isDirection, ref Vector2 best)
    {
        if (isDirection)
            best = wish * radius;
        for (var i = 0; i < lines.Length; i++)
        {
            if (Cross(lines[i].Direction, lines[i].Point - best) <= 0)
                continue;
            var before = best;
            if (TrySolveOn(lines[i], lines[..i], radius, wish, isDirection, ref best))
                continue;
            best = before;
            return i;
        }

        return lines.Length;
    }

    /// <summary>
    /// Finds the best allowed velocity on a line. Each point on the line stands for a velocity. Returns false if none of these velocities is allowed.
    /// </summary>
    /// <param name="others">Limits for the velocity. Each limit allows only the points to the left of its line.</param>
    /// <param name="radius">The maximum speed.</param>
    /// <param name="isDirection">True to find the velocity that goes farthest in the direction of <paramref name="wish"/>. False to find the velocity
    /// that is closest to <paramref name="wish"/>.</param>
    /// <param name="best">Set to the velocity that was found.</param>
    private static bool TrySolveOn(Line line, ReadOnlySpan<Line> others, float radius, Vector2 wish, bool isDirection, ref Vector2 best)
    {
        var point = line.Point;
        var direction = line.Direction;
        var along = Vector2.Dot(point, direction);
        var inside = along * along + radius * radius - Vector2.Dot(point, point);
        if (inside < 0)
            return false;
        var root = MathF.Sqrt(inside);
        var (low, high) = (-along - root, -along + root);
        foreach (var other in others)
        {
            var crossing = Cross(direction, other.Direction);
            var offset = Cross(other.Direction, point - other.Point);
            if (Math.Abs(crossing) <= Parallel)
            {
                if (offset < 0)
                    return false;
                continue;
            }

            var at = offset / crossing;
            if (crossing >= 0)
                high = Math.Min(high, at);
            else
                low = Math.Max(low, at);
            if (low > high)
                return false;
        }

        float wanted;
        if (isDirection)
            wanted = Vector2.Dot(wish, direction) > 0 ? high : low;
        else
            wanted = Math.Clamp(Vector2.Dot(direction, wish - point), low, high);
        best = point + direction * wanted;
        return true;
    }

    /// <summary>
    /// Called if no velocity avoids all walls and agents. Picks one that avoids all walls and comes closest to avoiding the agents.
    /// </summary>
    private void Compromise(int begin, float radius, ref Vector2 best)
    {
        var worst = 0f;
        for (var i = Math.Max(begin, firm); i < count; i++)
        {
            var line = lines[i];
            if (Cross(line.Direction, line.Point - best) <= worst)
                continue;
            lines.AsSpan(0, firm).CopyTo(projected);
            var used = firm;
            for (var j = firm; j < i; j++)
            {
                if (TryHalve(line, lines[j], out var middle))
                    projected[used++] = middle;
            }

            var before = best;
            if (Solve(projected.AsSpan(0, used), radius, new Vector2(-line.Direction.Y, line.Direction.X), true, ref best) < used)
                best = before;
            worst = Cross(line.Direction, line.Point - best);
        }
    }

    /// <summary>
    /// Finds the line that halves the angle between two lines. If the two lines point in opposite directions, finds the line in the middle between
    /// them. If they point in the same direction, returns false.
    /// </summary>
    private static bool TryHalve(Line a, Line b, out Line middle)
    {
        middle = default;
        var crossing = Cross(a.Direction, b.Direction);
        Vector2 point;
        if (Math.Abs(crossing) > Parallel)
            point = a.Point + a.Direction * (Cross(b.Direction, a.Point - b.Point) / crossing);
        else if (Vector2.Dot(a.Direction, b.Direction) > 0)
            return false;
        else
            point = (a.Point + b.Point) * 0.5f;
        var direction = b.Direction - a.Direction;
        middle = new Line(point, direction / MathF.Sqrt(Vector2.Dot(direction, direction)));
        return true;
    }

    private void Add(Line line)
    {
        if (count == lines.Length)
        {
            Array.Resize(ref lines, count * 2);
            projected = new Line[count * 2];
        }

        lines[count++] = line;
    }
}
