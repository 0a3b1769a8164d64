using Hufu.Engine;
using Hufu.Game.Tutorial;
using NetMsg;

namespace Hufu.Pages.Tutorial;

/// <summary>The headquarters.</summary>
public sealed class LevelUpCampBaseActionLevelUp() : LevelUpBuilding(CampType.BaseCamp, "CampJuDianDaBenYingButton", "on_camp_click_camp_base_button");
