/*
 * Compares two renderings of each hero by the colour of the hat: the painted portrait and the head
 * model of the rider. The models of all heroes are made once into one package, then each person's
 * portrait is sampled and the colours of the matching head are read from its bytes.
 */
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Duels;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Sheets;
using SkiaSharp;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Checks that heroes look the same on horseback as on their portraits.</summary>
public sealed class LikenessTests
{
    /// <summary>The area of a portrait above the forehead, where the headgear is.</summary>
    private static readonly SKRectI crown = new(415, 140, 600, 230);

    [Fact]
    public void A_rider_wears_the_hat_of_his_portrait()
    {
        Person[] people = [.. Row.Read(Root.Project.At("content/art/people.tsv")).Select(Person.Read).Where(static person => person.Name != "hero0")];
        var riders = new Package();
        DuelModels.Add(riders, people);
        Assert.All(people, person =>
        {
            var hat = person.Look.Hat;
            Assert.True(Painted(person.Look, hat) > 0.3f, $"{person.Name}'s portrait shows no {person.Look.Headgear} in {hat}");
            Assert.True(ColorsOf(riders.Find($"s_Model/{person.Name}/Head.model")).Count(color => color == hat) > 20, $"{person.Name} rides without a {person.Look.Headgear} in {hat}");
        });
    }

    /// <summary>Returns the share of the <see cref="crown"/> area that has the given color or one of its shades.</summary>
    private static float Painted(HeroLook look, SKColor color)
    {
        // Shading changes the flat hat colour, so steps of 5% up to 50% in both directions count
        // as the same colour.
        SKColor[] shades = [.. Enumerable.Range(0, 11).SelectMany(step => new[] { color.Lighter(step * 0.05f), color.Darker(step * 0.05f) })];
        using var painting = Paintings.Full(look);
        var (all, painted) = (0, 0);
        for (var y = crown.Top; y < crown.Bottom; y += 4)
        {
            for (var x = crown.Left; x < crown.Right; x += 4)
            {
                var pixel = painting.GetPixel(x, y);
                // Pixels that aren't fully opaque don't count towards the share. If none were
                // opaque, 0 / 0f would give NaN, which is not above 0.3, so the check would fail.
                if (pixel.Alpha < 255)
                    continue;
                all++;
                painted += shades.Any(shade => Math.Abs(shade.Red - pixel.Red) + Math.Abs(shade.Green - pixel.Green) + Math.Abs(shade.Blue - pixel.Blue) < 16) ? 1 : 0;
            }
        }

        return painted / (float)all;
    }

    private static IEnumerable<SKColor> ColorsOf(byte[] model)
    {
        // A model starts with a facet count of four bytes, then has six bytes per facet, of which
        // the first three are red, green and blue. The colour of facet 2 starts at 4 + 2 * 6 = 16.
        const int Head = 4, Facet = 6;
        for (var i = 0; i < BitConverter.ToInt32(model); i++)
            yield return new SKColor(model[Head + i * Facet], model[Head + i * Facet + 1], model[Head + i * Facet + 2]);
    }
}
