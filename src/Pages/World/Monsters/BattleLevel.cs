using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;

namespace Hufu.Pages.World;

/// <summary>The highest level of robbers (resource monsters) that the player can attack.</summary>
internal static class BattleLevel
{
    private const uint Key = USER_ATTR.SVR_FOREVER_RESOURCES_SOLDIER_LEVEL;

    public static int Now => (int)Player.PlayerAttributeData.GetUserAttrValue(Key);

    public static string Text => Wording.Level(Now);

    /// <summary>Requests the highest level of monsters that the player can attack.</summary>
    /// <param name="show">Called twice: immediately, to show the last known level, and when the server has sent the current level.</param>
    public static void Ask(Component page, Action show)
    {
        show();
        Player.PlayerAttributeData.Ask([Key], () =>
        {
            if (!page.IsDestroyed)
                show();
        });
    }

    /// <summary>Returns whether the player can attack a monster, and shows a message if their level is too low.</summary>
    public static bool Allows(ResourceMonsterData monster, string refusal)
    {
        if (Now < monster.ResourceSoldier.Enemylevel)
            MenuHelper.ShowMessageBoxPage(Util._T(refusal));
        return Now >= monster.ResourceSoldier.Enemylevel;
    }
}
