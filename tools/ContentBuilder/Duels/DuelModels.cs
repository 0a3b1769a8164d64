using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Duels;

/// <summary>Builds all models for duels. Riders and horses are built as separate body parts, which the game puts together and animates.</summary>
public static class DuelModels
{
    /// <summary>The model for heroes who have no model of their own.</summary>
    private const string DefaultModel = "MrWuGuanNan";
    private const string DefaultPerson = "hero0";

    /// <summary>Number of slices that the ground and the armies are split into. The game only draws slices that the camera sees.</summary>
    private const int Slices = 12;

    private static readonly (string Name, uint Coat, uint Hair)[] horses =
    [
        ("HorseRed", 0xFFB0503A, 0xFF4A2220), ("HorseWhite", 0xFFE8E4DA, 0xFFA8A8A4), ("HorseBlack", 0xFF463E44, 0xFF221E24),
        ("HorseBrown", 0xFF9A623E, 0xFF3A2A26), ("Horse1", 0xFFB88A54, 0xFF3A2A26),
    ];

    public static void Add(Package package, IEnumerable<Person> people)
    {
        foreach (var person in people)
            Add(package, $"s_Model/{(person.Name == DefaultPerson ? DefaultModel : person.Name)}/", new Riders(person.Look).Pieces);
        foreach (var (name, coat, hair) in horses)
            Add(package, $"s_Model/{name}/", Steeds.Pieces(new SKColor(coat), new SKColor(hair)));
        Add(package, "s_VS_Weapon/", Blades.All);
        AddSlices(package, "Land", DuelGround.Ground(), reach: 600);
        AddSlices(package, "Army", DuelGround.Armies(), reach: 80);
    }

    private static void Add(Package package, string folder, (string Name, Action<Solid> Build)[] pieces)
    {
        foreach (var (name, build) in pieces)
        {
            var solid = new Solid();
            build(solid);
            package.Add($"{folder}{name}.model", ModelFile.Write(solid));
        }
    }

    /// <summary>
    /// Cuts the ground or the armies around the duel into slices, like a cake. Adds each slice as its own model. The slices have no dark outlines,
    /// because these would make the distant armies look black.
    /// </summary>
    private static void AddSlices(Package package, string name, Solid whole, float reach)
    {
        foreach (var facets in whole.Facets.GroupBy(facet => (int)((MathF.Atan2(facet.A.Z, facet.A.X) / MathF.Tau + 0.5f) * Slices) % Slices))
        {
            var slice = new Solid();
            slice.Facets.AddRange(facets.Select(facet => facet with { Part = 0 }));
            package.Add($"DuelGround/{name}{facets.Key}.model", ModelFile.Write(slice, reach));
        }
    }
}
