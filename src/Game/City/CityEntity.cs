/*
 * Builds a town from its loaded models. Build puts the still blocks under this node, then reads
 * the text lines in Life, each of which moves a building's position or adds something to the
 * TownLife component. Buildings must be filled beforehand.
 */
using System.Globalization;
using System.Numerics;
using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>The town itself: its static models, the positions of its buildings, and everything that moves in it.</summary>
public sealed class CityEntity : Component
{
    /// <summary>Indexed by <see cref="CityBuildingType"/>.</summary>
    public CityBuilding[] Buildings;

    public void Build(TownModels models)
    {
        foreach (var block in models.Still)
            block.Place(Node).Get<MeshRenderer>()!.Material = Material.Still;
        var life = Node.Add<TownLife>();
        foreach (var words in models.Life.Select(static line => line.Split(' ')))
        {
            var what = words[0];
            var which = words[1];
            // Every three numbers make a point: "walk 5 1 0 2 4 0 6" gives (1, 0, 2) and (4, 0,
            // 6).
            var places = words[2..].Select(static word => float.Parse(word, CultureInfo.InvariantCulture)).Chunk(3).Select(static at => new Vector3(at)).ToArray();
            if (what == "button")
                Buildings[(int)Enum.Parse<CityBuildingType>(which)].Node.Position = places[0];
            else if (what == "wheel")
                life.AddWheel(models.Movers(what)[0], places[0]);
            else
                life.AddTravellers(models.Movers(what), int.Parse(which, CultureInfo.InvariantCulture), places, isOnFoot: what == "walk");
        }
    }
}
