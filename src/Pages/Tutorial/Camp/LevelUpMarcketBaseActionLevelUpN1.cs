using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player upgrades the market.</summary>
public sealed class LevelUpMarcketBaseActionLevelUpN1() : LevelUpBuilding(CampType.MarketCamp, DATA_CAMP_MARKET_BUTTON, EVENT_CAMP_CLICK_CAMP_MARKET_BUTTON);
