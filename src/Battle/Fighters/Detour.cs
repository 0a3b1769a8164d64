namespace Hufu.Battle;

/// <summary>Leads a fighter around the obstacles on the way to its goal.</summary>
/// <param name="turn">A different number for each fighter, so that they don't all check their paths in the same step.</param>
internal sealed class Detour(Battlefield field, int turn)
{
    private const int StepsBetweenLooks = 15;
    private const int LooksBetweenPlans = 6;
    private const float Reached = 4;
    private const float Stride = 100;

    private readonly List<Vector3> path = new(8);
    private int countDown = turn % StepsBetweenLooks;
    private int looks;
    private Vector3? corner;

    /// <summary>Returns the vector to the goal if the way is clear. Otherwise returns a vector towards the next corner of the path.</summary>
    public Vector3 WayTo(Vector3 from, Vector3 goal)
    {
        if (corner?.SqrTo(from) < Reached * Reached)
        {
            corner = null;
            countDown = 0;
        }

        if (--countDown < 0)
            Look(from, goal);
        return corner is { } next ? (next - from).Unit() * Stride : goal - from;
    }

    private void Look(Vector3 from, Vector3 goal)
    {
        countDown = StepsBetweenLooks;
        var map = field.Map;
        if (map.CanSee(map.NearestWalkable(from), map.NearestWalkable(goal)))
        {
            corner = null;
        }
        else if (corner == null || ++looks >= LooksBetweenPlans)
        {
            corner = null;
            looks = 0;
            map.FindPath(from, goal, path);
            for (var i = 1; i < path.Count && corner == null; i++)
                corner = path[i].SqrTo(from) > Reached * Reached ? path[i] : null;
        }
    }
}
