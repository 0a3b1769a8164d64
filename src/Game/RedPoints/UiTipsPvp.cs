using Hufu.Game.State;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>
/// Red dot for the arena: shown if the player has fights left or awards to take. Also copies the arena's counters from the player's attributes to
/// the fields of PlayerData.
/// </summary>
public sealed class UiTipsPvp
{
    public bool IsPvpTipActive() =>
        Player.PlayerLevel >= PlayerData.PVP_LIMIT_LEVEL
        && (Player.PvpTime >= 1 || Player.IsPvpActiveAward())
        && Player.FuncOpenData.GetFuncState(FunctionType.ARENARANK) == FuncOpenState.OPENED;

    public void PvpTipsUpdate(List<uint> keys)
    {
        foreach (var key in keys)
        {
            var value = (int)Player.PlayerAttributeData.GetUserAttrValue(key);
            switch (key)
            {
                case USER_ATTR.SVR_FOREVER_ARENA_PVP_MEDAL: Player.PvpMedal = value; break;
                case USER_ATTR.SVR_DAY_ARENA_SCORE_KEY: Player.PvpActive = value; break;
                case USER_ATTR.SVR_DAY_ARENA_TIMES_KEY: Player.PvpTime = value; break;
            }
        }

        Player.PvpActiveAward = 0;
        foreach (var award in PvpActiveAwardTable.Instance)
        {
            if (Player.PlayerAttributeData.GetUserAttrValue(award.Key) == 1)
                Player.PvpActiveAward = Math.Max(Player.PvpActiveAward, award.Active);
        }
    }
}
