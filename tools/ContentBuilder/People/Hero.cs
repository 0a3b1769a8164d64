using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;

namespace Hufu.ContentBuilder.People;

/// <summary>A hero as pages show it.</summary>
public sealed record Hero(
    string Name, string English, Faction Faction, int Rank, int Stars, int Level, Troop Troop, HeroLook Look);
