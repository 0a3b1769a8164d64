using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>A card among which the player chooses. One who serves where he is not wanted cannot be chosen.</summary>
public sealed class StartupSelectItem : HeroListHeroEntry
{
    public Node InTeam;
    public Node Check;

    public bool CanSelect { get; private set; }

    public long HeroUID => HeroData.UID;

    /// <param name="place">The kind of team that keeps a hero from being chosen; null for every kind.</param>
    public void InitData(LocalHeroData hero, HeroInfoType type, FateTeamType? place)
    {
        InitData(hero, isShowGray: false, type, canStarUp: false);
        CanSelect = !(place is { } kind ? Player.GetIsTeam(hero.UID, kind) : Player.GetIsTeam(hero.UID));
        InTeam.Active = !CanSelect;
        SetGray(!CanSelect);
    }

    public void SetSelected(bool selected) => Check.Active = selected;
}
