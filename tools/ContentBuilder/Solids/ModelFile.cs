using System.Numerics;
using System.Text;

namespace Hufu.ContentBuilder.Solids;

/// <summary>
/// Writes models in the game's own file format. A model consists of triangles, each in a single color. For an animated model, the file contains the
/// positions of all corners in each pose.
/// </summary>
public static class ModelFile
{
    private const float Steps = 32000;

    /// <summary>Writes a model without animation.</summary>
    /// <param name="reach">Upper limit for the model's coordinates. The limit also determines how the coordinates are rounded. Models that touch each
    /// other need the same limit. Otherwise their common corners would be rounded differently, and gaps would appear. Null to use the model's largest
    /// coordinate.</param>
    /// <param name="isLand">Whether the model is land. Land is only seen from above, so its triangles don't get back sides.</param>
    public static byte[] Write(Solid solid, float? reach = null, bool isLand = false) => Write([solid], [], reach, isLand);

    public static byte[] Write(Action<Solid, Move, float> build, Motion[] motions)
    {
        var poses = new List<Solid>();
        var clips = new List<(Motion Motion, int First)>();
        foreach (var motion in motions)
        {
            clips.Add((motion, poses.Count));
            for (var i = 0; i <= motion.Poses; i++)
            {
                var pose = new Solid();
                build(pose, motion.Move, i / (float)motion.Poses);
                poses.Add(pose);
            }
        }
        return Write(poses, clips, null, isLand: false);
    }

    private static byte[] Write(List<Solid> poses, List<(Motion Motion, int First)> clips, float? shared, bool isLand)
    {
        using var stream = new MemoryStream();
        using var file = new BinaryWriter(stream, Encoding.UTF8);
        var reach = shared ?? poses.SelectMany(pose => pose.Facets)
            .Max(facet => MathF.Max(Reach(facet.A), MathF.Max(Reach(facet.B), Reach(facet.C))));
        var sheets = isLand ? [] : FindSheets(poses[0].Facets, reach);
        poses = poses.ConvertAll(pose => WithBacks(pose, sheets));
        var facets = poses[0].Facets;
        file.Write(facets.Count);
        foreach (var facet in facets)
        {
            file.Write([facet.Color.Red, facet.Color.Green, facet.Color.Blue, facet.Color.Alpha]);
            file.Write((ushort)facet.Part);
        }

        file.Write(reach / Steps);
        file.Write((ushort)poses.Count);
        foreach (var pose in poses)
        {
            if (pose.Facets.Count != facets.Count)
                throw new InvalidOperationException($"a pose has {pose.Facets.Count} facets, the first one {facets.Count}");
            foreach (var corner in pose.Facets.SelectMany(facet => Corners(facet, reach)))
            {
                file.Write((short)corner.X);
                file.Write((short)corner.Y);
                file.Write((short)corner.Z);
            }
        }

        file.Write((ushort)clips.Sum(clip => clip.Motion.Names.Length));
        foreach (var (motion, first) in clips)
        {
            foreach (var name in motion.Names)
            {
                file.Write(name);
                file.Write((ushort)first);
                file.Write((ushort)(first + motion.Poses));
                file.Write(motion.Poses / motion.Seconds);
                file.Write(motion.Loops);
            }
        }
        return stream.ToArray();
    }

    private static float Reach(Vector3 point) => MathF.Max(MathF.Abs(point.X), MathF.Max(MathF.Abs(point.Y), MathF.Abs(point.Z)));

    /// <summary>
    /// Returns the indexes of the facets that need a back side, because they can be seen from behind. Most of them belong to thin objects, such as
    /// flags.
    /// </summary>
    private static int[] FindSheets(List<Facet> facets, float reach) =>
    [
        .. facets.Index().GroupBy(static facet => facet.Item.Color.Alpha).Select(static shape => shape.ToArray())
            .SelectMany(shape => Sheets.Find([.. shape.SelectMany(facet => Corners(facet.Item, reach))]).Select(place => shape[place].Index)),
    ];

    private static Solid WithBacks(Solid pose, int[] sheets)
    {
        var whole = new Solid();
        whole.Facets.AddRange(pose.Facets);
        whole.Facets.AddRange(sheets.Select(sheet => pose.Facets[sheet]).Select(static facet => facet with { B = facet.C, C = facet.B }));
        whole.Sort();
        return whole;
    }

    /// <summary>
    /// Converts the corners of a facet to the game's coordinates. Their order is reversed, because the game's x axis points in the opposite
    /// direction.
    /// </summary>
    private static Vector3[] Corners(Facet facet, float reach) => [Corner(facet.A, reach), Corner(facet.C, reach), Corner(facet.B, reach)];

    private static Vector3 Corner(Vector3 point, float reach)
    {
        var scaled = point / reach * Steps;
        return new Vector3(MathF.Round(-scaled.X), MathF.Round(scaled.Y), MathF.Round(scaled.Z));
    }
}
