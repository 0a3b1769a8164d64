using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>
/// A card for selecting a hero that the player wants to turn into soul stones, or split into the cards that were used to upgrade the hero. Heroes in
/// a team are gray.
/// </summary>
public sealed class HeroPickCard : HeroCard
{
    public Node InTeam;

    /// <summary>Darkens the card and shows a check mark.</summary>
    public Node Check;

    public bool IsInTeam => InTeam.Active;

    public void InitData(LocalHeroData hero, bool isPicked)
    {
        InTeam.Active = Player.GetIsTeam(hero.UID);
        Check.Active = isPicked;
        Show(hero, isGray: IsInTeam);
    }
}
