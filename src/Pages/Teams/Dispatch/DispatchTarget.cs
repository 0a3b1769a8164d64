using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Teams;

/// <summary>What teams are sent to. The page that opened the choice tells the kind.</summary>
/// <param name="WhyNot">The key of the text that says why nobody can go there now; null when teams can.</param>
/// <param name="Send">Sets one team on its way.</param>
/// <param name="Distance">How long the way from the camp is.</param>
/// <param name="AskForTroops">Asks anew who is there, after a team was called back.</param>
internal sealed record DispatchTarget(Func<string?> WhyNot, Action<int> Send, Func<int>? Distance = null, Action? AskForTroops = null)
{
    /// <summary>Each team that marches against a guard needs one of these items.</summary>
    public const int Warrant = 5552;

    private static WorldData World => WorldData.Instance;

    private static WorldWarTeamManager Marches => WorldWarTeamManager.Instance!;

    public static DispatchTarget Of(string opener, ulong id) => opener switch
    {
        Const.Menu.PAGE_PLAYER_RESOURCE => new(
            () => Gone(Player.GetResourceByUid(id), "LOC_UI_TEAM_CHOOSE_TIP_6"),
            team => Marches.GotoResource(team, id, force: false, isPlayerResource: true),
            () => Player.GetResourceByUid(id)?.Place is { } place ? Util.GetCityPathDistance(place.Path, place.Percent) : 0,
            () => NetHelper.reqResourceDetailInfo(id)),
        Const.Menu.PAGE_FORCE_RESOURCE => new(
            () => World.GetResourceByUid(id) is { CdTime: > 0 } ? "LOC_UI_TEAM_CHOOSE_TIP_8" : Gone(World.GetResourceByUid(id), "LOC_UI_TEAM_CHOOSE_TIP_7"),
            team => Marches.GotoResource(team, id, force: false, isPlayerResource: false),
            () => World.GetResourceByUid(id)?.Place is { } place ? Util.GetCityPathDistance(place.Path, place.Percent) : 0,
            () => NetHelper.reqForceResourceDetailInfo(id)),
        Const.Menu.PAGE_RESOURCE_MONSTERINFO => new(
            () => Gone(World.GetResourceMonster(id), "LOC_UI_TEAM_CHOOSE_TIP_9"),
            team => Marches.GotoResourceMonster(team, id),
            () => WayToMonster(WorldMonster.MonsterType.RESOURCE_MONSTER, id)),
        Const.Menu.PAGE_CITY_OPERATION => new(
            () => Gone(World.GetCity((int)id, ignoreTime: true, isReq: true), "LOC_UI_TEAM_CHOOSE_TIP_10"),
            team => Marches.GotoBorder(team, (int)id),
            () => WayToCity((int)id)),
        Const.Menu.PAGE_WORLD_WAR => new(
            () => Gone(World.GetWorldWar(id), "LOC_UI_TEAM_CHOOSE_TIP_11"),
            team => SendToWar(team, id),
            () => WayToCity(World.GetWorldWar(id)?.City2 ?? 0)),
        Const.Menu.PAGE_BARBARIANS_MONSTER_INFO => new(
            () => Gone(World.GetBarbariansMonsterByPoint(id), "LOC_UI_TEAM_CHOOSE_TIP_12"),
            team => Marches.GotoBarbariansMonster(team, id),
            () => WayToMonster(WorldMonster.MonsterType.BARBARIANS_MONSTER, id)),

        // Other openers only want to hear which teams were chosen.
        _ => new(static () => null, static _ => { }),
    };

    private static string? Gone(object? target, string key) => target == null ? key : null;

    private static int WayToCity(int city) => Util.GetCityCityDistance(Player.CampCityId, city);

    private static int WayToMonster(WorldMonster.MonsterType kind, ulong id) =>
        WorldMonsterManager.Instance?.GetWorldMonster(kind, id) is { } monster ? Util.GetCityPathDistance(monster.PathId, monster.PathPercent) : 0;

    private static void SendToWar(int team, ulong war)
    {
        Marches.GotoWorldWar(team, war);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_UPDATE, new Const.SubBuildingEnterArgs(enter: true));
    }
}
