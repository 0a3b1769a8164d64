using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>A team at the border of a city. The player's own teams are green, those of their guild are blue.</summary>
public sealed class BorderTeam : TroopRow
{
    /// <param name="index">Position in the queue. The first team fights.</param>
    public void Init(BorderTroop troop, bool isBattle, bool isAttack, int index)
    {
        var guildMark = Player.IsOwnGuild(troop.GuildId) ? "[83bffe]" : "";
        var mark = troop.UserId == Player.PlayerId ? "[18ff00]" : guildMark;
        ShowTroop(mark, troop.UserName, troop.CurrentSoldiers, troop.TotalSoldiers, Sum(troop.HeroLevel));
        ShowHeroes(TeamHeros, HeroesOf(troop.HeroId.Select(static id => (ulong)id), troop.HeroLevel));
        ShowBanner(troop.ForceId, ForceIcon, ForceTextIcon);
        SetState(isBattle, isAttack, index);
    }

    public void SetState(bool isBattle, bool isAttack, int index) => ShowState((isBattle, isAttack, index) switch
    {
        (true, _, 0) => ("LOC_UI_BORDERTEAM_FIGHTING", FightingIcon),
        (true, true, _) => ("LOC_UI_BORDERTEAM_READY_FIGHT", WaitingIcon),
        (false, true, _) => ("LOC_UI_BORDERTEAM_ATTACKING_CITY", FightingIcon),
        _ => ("LOC_UI_BORDERTEAM_HELP_FIGHT", "CityRestStateIcon"),
    });
}
