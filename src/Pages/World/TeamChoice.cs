using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.World;

/// <summary>The page on which the player chooses the teams for a target.</summary>
internal static class TeamChoice
{
    public const string Page = PAGE_PLAYER_RESOURCE_CHOOSE;
}
