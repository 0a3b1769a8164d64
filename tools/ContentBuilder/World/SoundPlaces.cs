using System.Globalization;
using System.Numerics;
using System.Text;

namespace Hufu.ContentBuilder.World;

/// <summary>Finds the positions of ambient sounds: waves, rivers, wind on mountains, birds in woods, and the noise of cities.</summary>
public static class SoundPlaces
{
    /// <summary>Minimum distance between two positions of the same sound.</summary>
    private const float Apart = 170;

    private const float Step = 25;

    /// <summary>Returns a text file with a line for each position: the name of the sound, x and z.</summary>
    public static string Write(Terrain terrain)
    {
        var places = terrain.Cities.Select(city => (Sound: "AmbientCity", At: city)).ToList();
        for (var x = 0f; x < terrain.Size; x += Step)
        {
            for (var z = 0f; z < terrain.Size; z += Step)
            {
                var at = new Vector2(x, z);
                if (SoundAt(terrain, at) is { } sound && !places.Exists(other => other.Sound == sound && Vector2.Distance(other.At, at) < Apart))
                    places.Add((sound, at));
            }
        }

        var text = new StringBuilder();
        foreach (var (sound, at) in places) text.Append(CultureInfo.InvariantCulture, $"{sound} {at.X:F0} {at.Y:F0}\n");
        return text.ToString();
    }

    private static string? SoundAt(Terrain terrain, Vector2 at) => terrain.Shore(at) switch
    {
        < -Terrain.FarFromWater => null,
        < -45 => "AmbientSea",
        < -8 => "AmbientRiver",
        _ when terrain.Peaks.At(at).Height > 70 => "AmbientWind",
        _ when terrain.Grove(at) == 1 && terrain.Dryness(at) < 0.6f => "AmbientBirds",
        _ => null,
    };
}
