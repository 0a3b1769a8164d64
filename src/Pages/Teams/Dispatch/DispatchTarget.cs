using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Teams;

/// <summary>A target to which the player can send teams.</summary>
/// <param name="WhyNot">Returns the key of a text that explains why no team can go there now, or null if teams can.</param>
/// <param name="Send">Sends one team.</param>
/// <param name="Distance">Returns the distance from the camp.</param>
/// <param name="AskForTroops">Requests the list of the teams at the target. Called after the player has called one of them back.</param>
internal sealed record DispatchTarget(Func<string?> WhyNot, Action<int> Send, Func<int>? Distance = null, Action? AskForTroops = null)
{
    /// <summary>Id of the item that each team needs to attack a resource guard.</summary>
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

        // The player is only selecting teams for a mini war or an adviser. No team marches now, so there is nothing to check or send.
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
