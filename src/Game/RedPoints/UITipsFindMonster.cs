using Hufu.Protocol;

namespace Hufu.Game.RedPoints;

/// <summary>The player has met many challengers today, and hasn't looked for more yet.</summary>
public sealed class UITipsFindMonster
{
    private const int Few = 4;

    /// <summary>Set by whoever handles the button.</summary>
    public bool AlreadyClickFinMonsterBtn { get; set; }

    public bool GetHeroChallengeTips() =>
        !AlreadyClickFinMonsterBtn && PlayerData.Instance.PlayerAttributeData.GetUserAttrValue(USER_ATTR.SVR_DAY_CHALLENGE_TIMES_KEY) > Few;
}
