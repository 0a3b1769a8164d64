using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Tests;

/// <summary>
/// Checks that the people in paintings don't touch the upper edge or the side edges. If a frame is larger than the painting, the game repeats the
/// pixels at the edge, and a person there would look smeared.
/// </summary>
public sealed class PaintingTests
{
    /// <summary>
    /// A figure may only touch the bottom edge of a painting. At the other edges it would look smeared, because the game repeats the edge pixels.
    /// </summary>
    [Fact]
    public void No_painted_person_touches_the_upper_edge_or_the_sides_of_the_picture()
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
