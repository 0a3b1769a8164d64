using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Pages.Advisers;

/// <summary>Provides the player's advisers and what they are working on.</summary>
internal static class Council
{
    public static IEnumerable<WorkAgentFieldItem> Seats => Player.FieldData.OrderBy(static seat => seat.Pos);

    /// <summary>All heroes who can become advisers in the player's country. Heroes that the player already has come first.</summary>
    public static IReadOnlyList<WorkAgentHeroData> Candidates =>
        [.. WorkAgentHeroTable.Instance.filter(static row => row.Force.Contains(Player.ForceId)).OrderBy(static row => Serves(row.HeroClassID) ? 0 : 1)];

    public static bool Serves(int heroClass) => Player.IsGetHeroByClass(heroClass) != null;

    /// <summary>Returns the errands of a kind, finished ones first.</summary>
    public static IEnumerable<WorkAgentEvent> Errands(WorkAgentType type) =>
        Player.AgentData.Where(errand => errand.Type == type).OrderByDescending(static errand => errand.Status).ThenBy(static errand => errand.Teamid);

    /// <summary>Returns the current kind of work of the adviser in a seat; null if they are free.</summary>
    public static ErrandKind? WorkIn(uint seat) =>
        Player.AgentData.Find(errand => errand.FieldPos() == seat) is { } errand ? ErrandKind.Of(errand.Type) : null;

    /// <summary>Returns the player's own card of this hero. If the player doesn't have the hero, returns a sample card at level 1.</summary>
    public static LocalHeroData Likeness(int heroClass) =>
        Player.IsGetHeroByClass(heroClass) ?? Util.localHero(0, HeroHeroTable.Instance.findByClass(heroClass)?.ID ?? 0, 1, 0);

    public static string BonusOf(int heroClass) => string.Join('\n', Util.GetAgentDesc(heroClass));
}
