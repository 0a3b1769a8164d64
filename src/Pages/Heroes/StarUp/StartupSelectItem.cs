using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>The card of a hero that the player can select for a star-up or for a team. Heroes who are already in a team can't be selected.</summary>
public sealed class StartupSelectItem : HeroListHeroEntry
{
    public Node InTeam;
    public Node Check;

    public bool CanSelect { get; private set; }

    public long HeroUID => HeroData.UID;

    /// <param name="place">The kind of team for which the player selects a hero. Heroes who are already in a team of this kind can't be selected.
    /// Null to exclude the heroes of all teams.</param>
    public void InitData(LocalHeroData hero, HeroInfoType type, FateTeamType? place)
    {
        InitData(hero, isShowGray: false, type, canStarUp: false);
        CanSelect = !(place is { } kind ? Player.GetIsTeam(hero.UID, kind) : Player.GetIsTeam(hero.UID));
        InTeam.Active = !CanSelect;
        SetGray(!CanSelect);
    }

    public void SetSelected(bool selected) => Check.Active = selected;
}
