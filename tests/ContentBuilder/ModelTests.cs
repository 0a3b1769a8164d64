using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Models that have a simpler shape for the look from afar show the same there.</summary>
public sealed class ModelTests
{
    private const byte OnlyFar = 253;

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void A_city_keeps_its_outline_and_ink_from_afar(int level)
    {
        var solid = new Solid();
        solid.Build(near: () => Houses.City(solid, level, Palette.OwnCamp), far: () => Houses.City(solid, level, Palette.OwnCamp, isFar: true));
        solid.Sort();

        // The game draws a stretch of the facets.
        var far = solid.Facets.TakeWhile(facet => facet.Color.Alpha == OnlyFar).ToList();
        var near = solid.Facets.Skip(far.Count).ToList();
        Assert.DoesNotContain(near, facet => facet.Color.Alpha == OnlyFar);
        Assert.InRange(far.Count, 1, near.Count / 2);
        Assert.Equal(near.Select(facet => facet.Part).Distinct().Order(), far.Select(facet => facet.Part).Distinct().Order());
        Assert.InRange(Vector3.Distance(Reach(near, Vector3.Max), Reach(far, Vector3.Max)), 0, 0.01f);
        Assert.InRange(Vector3.Distance(Reach(near, Vector3.Min), Reach(far, Vector3.Min)), 0, 0.01f);
    }

    private static Vector3 Reach(IEnumerable<Facet> facets, Func<Vector3, Vector3, Vector3> choose) =>
        facets.SelectMany(facet => new[] { facet.A, facet.B, facet.C }).Aggregate(choose);
}
