using System.Numerics;

namespace Hufu.Engine.Tests;

public sealed class BoxTests
{
    /// <summary>
    /// Tests that the bounds of a mesh contain its farthest vertex, wherever this vertex is in the list. The calculation handles most vertices in
    /// groups and the rest one by one. The test therefore uses meshes of many sizes.
    /// </summary>
    [Fact]
    public void A_mesh_s_bounds_contain_its_farthest_vertices_wherever_they_are_in_the_list()
    {
        var chance = new Random(1);
        for (var count = 1; count < 70; count++)
        {
            var corners = Enumerable.Range(0, count).Select(_ => new Vector3(chance.NextSingle(), chance.NextSingle(), chance.NextSingle())).ToArray();
            var least = new Vector3(-5, -7, -9);
            var most = new Vector3(3, 11, 6);
            for (var place = 0; place < count; place++)
            {
                var (low, high) = ((Vector3[])[.. corners], (Vector3[])[.. corners]);
                low[place] = least;
                high[place] = most;
                Assert.Equal(Naive(low), new Mesh { Positions = low }.Bounds);
                Assert.Equal(Naive(high), new Mesh { Positions = high }.Bounds);
            }
        }
    }

    private static Sphere Naive(Vector3[] corners)
    {
        var low = new Vector3(corners.Min(corner => corner.X), corners.Min(corner => corner.Y), corners.Min(corner => corner.Z));
        var high = new Vector3(corners.Max(corner => corner.X), corners.Max(corner => corner.Y), corners.Max(corner => corner.Z));
        return new Sphere((low + high) / 2, Vector3.Distance(low, high) / 2);
    }
}
