using System.Numerics;

namespace Hufu.Engine;

/// <summary>Makes its node detectable by rays. Uses the node's mesh, or a box if a size is set.</summary>
public sealed class Pickable : Component
{
    private static readonly List<Pickable> running = [];

    /// <summary>Center of the box that rays can hit, in the node's coordinates. Only used if <see cref="Size"/> is set.</summary>
    public Vector3 Center { get; set; }

    /// <summary>Size of the box that rays can hit. If it is zero, rays hit the node's mesh instead.</summary>
    public Vector3 Size { get; set; }

    /// <summary>Finds all nodes on the given layers that the ray hits, sorted by distance.</summary>
    public static void FindAll(Ray ray, List<Hit> hits, int layers = Layers.All, float distance = float.MaxValue)
    {
        hits.Clear();
        foreach (var target in running)
        {
            if ((layers & Layers.Mask(target.Node.Layer)) != 0 && target.Meets(ray, out var hit) && hit.Distance <= distance)
                hits.Add(hit);
        }

        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
    }

    /// <summary>Returns the nearest node that the ray hits, or null.</summary>
    public static Hit? Find(Ray ray, int layers = Layers.All, float distance = float.MaxValue)
    {
        Hit? nearest = null;
        foreach (var target in running)
        {
            if ((layers & Layers.Mask(target.Node.Layer)) != 0 && target.Meets(ray, out var hit) && hit.Distance <= (nearest?.Distance ?? distance))
                nearest = hit;
        }

        return nearest;
    }

    protected internal override void OnEnable() => running.Add(this);

    protected internal override void OnDisable() => running.Remove(this);

    private bool Meets(Ray ray, out Hit hit)
    {
        hit = default;
        if (!Matrix4x4.Invert(Node.World, out var toLocal))
            return false;
        var origin = Vector3.Transform(ray.Origin, toLocal);
        var way = Vector3.TransformNormal(ray.Direction, toLocal);
        var distance = Size != Vector3.Zero ? MeetsBox(origin, way) : MeetsMesh(origin, way);
        if (distance is not { } found)
            return false;
        hit = new Hit(Node, ray.At(found), found);
        return true;
    }

    private float? MeetsBox(Vector3 origin, Vector3 way)
    {
        var a = (Center - Size / 2 - origin) / way;
        var b = (Center + Size / 2 - origin) / way;
        var enter = Vector3.Min(a, b);
        var leave = Vector3.Max(a, b);
        var first = MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z));
        var last = MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z));
        return first <= last && last >= 0 ? MathF.Max(0, first) : null;
    }

    private float? MeetsMesh(Vector3 origin, Vector3 way)
    {
        if (Node.Get<MeshRenderer>()?.Mesh is not { } mesh)
            return null;
        float? nearest = null;
        for (var i = 0; i + 2 < mesh.UsedIndices; i += 3)
        {
            var a = mesh.Positions[mesh.Indices[i]];
            var b = mesh.Positions[mesh.Indices[i + 1]];
            var c = mesh.Positions[mesh.Indices[i + 2]];
            if (MeetsFacet(origin, way, a, b - a, c - a) is { } distance && !(nearest <= distance))
                nearest = distance;
        }

        return nearest;
    }

    private static float? MeetsFacet(Vector3 origin, Vector3 way, Vector3 corner, Vector3 first, Vector3 second)
    {
        var across = Vector3.Cross(way, second);
        var slope = Vector3.Dot(first, across);
        if (slope == 0)
            return null;
        var from = origin - corner;
        var u = Vector3.Dot(from, across) / slope;
        var turned = Vector3.Cross(from, first);
        var v = Vector3.Dot(way, turned) / slope;
        var distance = Vector3.Dot(second, turned) / slope;
        return u >= 0 && v >= 0 && u + v <= 1 && distance >= 0 ? distance : null;
    }
}
