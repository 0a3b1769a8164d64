using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>A hero who can be picked to be taken apart or split. One who serves somewhere is grey.</summary>
public sealed class HeroPickCard : HeroCard
{
    public Node InTeam;

    /// <summary>Darkens and ticks the card.</summary>
    public Node Check;

    public bool IsInTeam => InTeam.Active;

    public void InitData(LocalHeroData hero, bool isPicked)
    {
        InTeam.Active = Player.GetIsTeam(hero.UID);
        Check.Active = isPicked;
        Show(hero, isGray: IsInTeam);
    }
}
