using Hufu.Engine;
using Hufu.Game.Tutorial;
using NetMsg;

namespace Hufu.Pages.Tutorial;

/// <summary>The market.</summary>
public sealed class LevelUpMarcketBaseActionLevelUpN1() : LevelUpBuilding(CampType.MarketCamp, "campMarketButton", "on_camp_click_camp_market_button");
