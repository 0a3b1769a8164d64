using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Protocol;

namespace Hufu.Game.RedPoints;

/// <summary>Decides whether the search button on the main screen has a red dot.</summary>
public sealed class UITipsFindMonster
{
    private const int Few = 4;

    private const string SearchedKey = "WORLD_SEARCH_BTN_TIP";

    /// <summary>Whether the search button was used today. Set this when the button is pressed.</summary>
    public bool AlreadyClickFinMonsterBtn
    {
        get => Util.IsTodayFiveAfter(Util.ConvertDateTime((uint)Preferences.GetInt(SearchedKey)));
        set => Preferences.Set(SearchedKey, value ? (int)Util.ConvertDataTimeToTimeStamp(Timer.Now) : 0);
    }

    public bool GetHeroChallengeTips() =>
        !AlreadyClickFinMonsterBtn && Player.PlayerAttributeData.GetUserAttrValue(USER_ATTR.SVR_DAY_CHALLENGE_TIMES_KEY) > Few;
}
