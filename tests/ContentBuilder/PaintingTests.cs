using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Paintings of people stand free on pages, which draw them with more room around them than they have.</summary>
public sealed class PaintingTests
{
    /// <summary>What touches an edge is drawn on from there as a smear. Only the belt below may.</summary>
    [Fact]
    public void Nobody_is_cut_off_above_or_beside_him()
    {
        var cut = Row.Read(Root.Project.At("content/art/people.tsv")).Select(Person.Read).Where(IsCut).Select(static person => $"{person.Name}: {person.Look.Headgear}, {person.Look.Weapon}");
        Assert.Empty(cut);
    }

    private static bool IsCut(Person person)
    {
        using var painting = Paintings.Full(person.Look);
        var last = painting.Width - 1;
        return Enumerable.Range(0, painting.Width).Any(at =>
            painting.GetPixel(at, 0).Alpha + painting.GetPixel(0, at).Alpha + painting.GetPixel(last, at).Alpha > 0);
    }
}
