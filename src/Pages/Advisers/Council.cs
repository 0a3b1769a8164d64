using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Pages.Advisers;

/// <summary>What the player's models tell about his advisers.</summary>
internal static class Council
{
    public static IEnumerable<WorkAgentFieldItem> Seats => Player.FieldData.OrderBy(static seat => seat.Pos);

    /// <summary>All heroes who would advise his country, those who serve him first.</summary>
    public static IReadOnlyList<WorkAgentHeroData> Candidates =>
        [.. WorkAgentHeroTable.Instance.filter(static row => row.Force.Contains(Player.ForceId)).OrderBy(static row => Serves(row.HeroClassID) ? 0 : 1)];

    public static bool Serves(int heroClass) => Player.IsGetHeroByClass(heroClass) != null;

    /// <summary>The errands of a kind, those that are done first.</summary>
    public static IEnumerable<WorkAgentEvent> Errands(WorkAgentType type) =>
        Player.AgentData.Where(errand => errand.Type == type).OrderByDescending(static errand => errand.Status).ThenBy(static errand => errand.Teamid);

    /// <summary>The kind of work that somebody in a seat does now; null for one who has time.</summary>
    public static ErrandKind? WorkIn(uint seat) =>
        Player.AgentData.Find(errand => errand.FieldPos() == seat) is { } errand ? ErrandKind.Of(errand.Type) : null;

    /// <summary>The player's own card of him, or one that looks like him.</summary>
    public static LocalHeroData Likeness(int heroClass) =>
        Player.IsGetHeroByClass(heroClass) ?? Util.localHero(0, HeroHeroTable.Instance.findByClass(heroClass)?.ID ?? 0, 1, 0);

    public static string BonusOf(int heroClass) => string.Join('\n', Util.GetAgentDesc(heroClass));
}
