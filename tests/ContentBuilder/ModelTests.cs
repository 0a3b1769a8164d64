using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Sieges;
using Hufu.ContentBuilder.Solids;
using Hufu.ContentBuilder.Towns;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Tests the shapes of models, both the detailed ones and those for long distances.</summary>
public sealed class ModelTests
{
    private const byte OnlyFar = 253;

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void A_city_keeps_its_outline_and_ink_from_afar(int level)
    {
        var solid = new Solid();
        solid.Build(near: City, far: City);
        solid.Sort();

        // The game expects the facets for the distant view at the start of the list.
        var far = solid.Facets.TakeWhile(facet => facet.Color.Alpha == OnlyFar).ToList();
        var near = solid.Facets.Skip(far.Count).ToList();
        Assert.DoesNotContain(near, facet => facet.Color.Alpha == OnlyFar);
        Assert.InRange(far.Count, 1, near.Count / 2);
        Assert.Equal(near.Select(facet => facet.Part).Distinct().Order(), far.Select(facet => facet.Part).Distinct().Order());
        Assert.InRange(Vector3.Distance(Reach(near, Vector3.Max), Reach(far, Vector3.Max)), 0, 0.01f);
        Assert.InRange(Vector3.Distance(Reach(near, Vector3.Min), Reach(far, Vector3.Min)), 0, 0.01f);

        void City() => Houses.City(solid, level, Palette.OwnCamp);
    }

    /// <summary>The game only draws the front of each triangle. If a triangle of the ground faced down, players would see a hole there.</summary>
    [Fact]
    public void The_ground_of_a_siege_has_no_holes_for_whoever_looks_down()
    {
        var plan = SiegePlan.Read(Root.Project.At("content/tables/default/worldwarscenepath_path_table.txt")).First();
        var land = new Solid();
        var look = new TownLook(Palette.Silk, Palette.Silk, Palette.Silk, [Palette.Silk], [Palette.Silk]);
        new SiegeLand(plan, new Fittings(land, look, new Random(1))).Build();
        var ground = land.Facets.Where(static facet => facet.Normal.Y > 0.1f).ToArray();
        for (var i = 0; i < 400; i++)
        {
            var eye = SiegePlan.Size * new Vector2(i % 20 + 0.5f, i / 20 + 0.5f) / 20;
            Assert.Contains(ground, facet => Covers(facet, eye));
        }

        static bool Covers(Facet facet, Vector2 eye) => Turn(facet.A, facet.B, eye) >= 0 && Turn(facet.B, facet.C, eye) >= 0 && Turn(facet.C, facet.A, eye) >= 0;

        static float Turn(Vector3 from, Vector3 to, Vector2 eye) => (to.Z - from.Z) * (eye.X - from.X) - (to.X - from.X) * (eye.Y - from.Z);
    }

    private static Vector3 Reach(IEnumerable<Facet> facets, Func<Vector3, Vector3, Vector3> choose) =>
        facets.SelectMany(facet => new[] { facet.A, facet.B, facet.C }).Aggregate(choose);
}
