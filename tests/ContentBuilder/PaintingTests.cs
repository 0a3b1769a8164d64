using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Checks the margins of the paintings of people. Pages draw them in frames that are larger than the painting.</summary>
public sealed class PaintingTests
{
    /// <summary>
    /// The game repeats a painting's edge pixels outside of it, so a figure that touches an edge would be smeared. Only the bottom edge may cut it
    /// off.
    /// </summary>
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
