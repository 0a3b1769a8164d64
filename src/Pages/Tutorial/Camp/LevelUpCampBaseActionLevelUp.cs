using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player upgrades the headquarters.</summary>
public sealed class LevelUpCampBaseActionLevelUp() : LevelUpBuilding(CampType.BaseCamp, DATA_CAMP_JUDIAN_DABENYING_BUTTON, EVENT_CAMP_CLICK_CAMP_BASE_BUTTON);
