using Hufu.Protocol;

namespace Hufu.Game.RedPoints;

/// <summary>Challengers are left to be found today, and the player hasn't looked for them yet.</summary>
public sealed class UITipsFindMonster
{
    private const int Few = 4;

    /// <summary>Set by whoever handles the button.</summary>
    public bool AlreadyClickFinMonsterBtn { get; set; }

    public bool GetHeroChallengeTips() =>
        !AlreadyClickFinMonsterBtn && PlayerData.Instance.PlayerAttributeData.GetUserAttrValue(USER_ATTR.SVR_DAY_CHALLENGE_TIMES_KEY) > Few;
}
