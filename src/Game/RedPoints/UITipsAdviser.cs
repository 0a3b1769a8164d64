using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>
/// Red dot for advisers. Shown if one of the player's heroes can take a vacant adviser seat, or if an adviser has finished their work.
/// </summary>
public sealed class UITipsAdviser
{
    private bool needSetAdviser;

    public bool IsRedPoint => NeedSetAdviserUpdate() || CanGetAward();

    public bool NeedSetAdviserUpdate()
    {
        var hasFreeSeat = Player.FieldData.Exists(static seat => seat.Heroclass == 0);
        return needSetAdviser = hasFreeSeat && Player.Heroes.Any(static hero =>
            WorkAgentHeroTable.Instance.some(row => row.HeroClassID == hero.BaseHeroData.Class && row.Force.Contains(Player.ForceId))
            && !Player.FieldData.Exists(seat => seat.Heroclass == hero.BaseHeroData.Class));
    }

    /// <summary>Returns whether the player should appoint an adviser. This is the result of the last check; nothing is checked again.</summary>
    public bool GetNeedSetAdviser() => needSetAdviser;

    public bool CanGetAward() => Util.AgentIsCanGetAward();
}
