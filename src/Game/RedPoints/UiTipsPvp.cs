using Hufu.Game.State;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>Fights and awards that wait in the arena. It also brings the arena's counters from the attributes into the player's model.</summary>
public sealed class UiTipsPvp
{
    public bool IsPvpTipActive()
    {
        var player = PlayerData.Instance;
        return player.PlayerLevel >= PlayerData.PVP_LIMIT_LEVEL
            && (player.PvpTime >= 1 || player.IsPvpActiveAward())
            && player.FuncOpenData.GetFuncState(FunctionType.ARENARANK) == FuncOpenState.OPENED;
    }

    public void PvpTipsUpdate(List<uint> keys)
    {
        var player = PlayerData.Instance;
        foreach (var key in keys)
        {
            var value = (int)player.PlayerAttributeData.GetUserAttrValue(key);
            switch (key)
            {
                case USER_ATTR.SVR_FOREVER_ARENA_PVP_MEDAL: player.PvpMedal = value; break;
                case USER_ATTR.SVR_DAY_ARENA_SCORE_KEY: player.PvpActive = value; break;
                case USER_ATTR.SVR_DAY_ARENA_TIMES_KEY: player.PvpTime = value; break;
            }
        }

        player.PvpActiveAward = 0;
        foreach (var award in PvpActiveAwardTable.Instance)
        {
            if (player.PlayerAttributeData.GetUserAttrValue(award.Key) == 1)
                player.PvpActiveAward = Math.Max(player.PvpActiveAward, award.Active);
        }
    }
}
