using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>
/// A group of heroes that the player is about to exchange for soul stones. All heroes of a group have the same number of stars. Their portraits
/// appear below a heading.
/// </summary>
public sealed class HeroDecompcheckGrid : Component
{
    private const float Heading = 56;

    public Grid RootGrid;
    public CommonHeroEntry Item;

    private readonly List<Node> items = [];

    /// <summary>Shows the heroes. If there are none, hides the group.</summary>
    /// <returns>The height of the group.</returns>
    public float InitItems(List<LocalHeroData> heroes)
    {
        items.ForEach(static item => item.DestroyNow());
        items.Clear();
        foreach (var hero in heroes)
        {
            var entry = Item.Node.Clone(RootGrid.Node).Get<CommonHeroEntry>()!;
            entry.Node.Active = true;
            entry.InitHero(hero);
            entry.NameLabel?.Text = HeroTexts.Promoted(hero);
            items.Add(entry.Node);
        }

        RootGrid.Reposition();
        Node.Active = heroes.Count > 0;
        return Node.Active ? Heading + MathF.Ceiling((float)heroes.Count / RootGrid.PerLine) * RootGrid.CellHeight : 0;
    }
}
