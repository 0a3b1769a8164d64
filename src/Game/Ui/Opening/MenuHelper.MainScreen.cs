using System.Numerics;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <content>What is told to the main screen, and what it tells.</content>
public static partial class MenuHelper
{
    /// <summary>How the events that fold and unfold menus call the one at the foot of the main screen.</summary>
    public const string LowerMenu = "BottomRightGridH";

    /// <summary>The one beside the small map.</summary>
    public const string UpperMenu = "TopGrid1";

    /// <summary>The drawer with all that the player has taken on.</summary>
    public const string QuestDrawer = "QuestShortcut";

    /// <summary>Only this one: the player sees no buttons but those among which he shall find one.</summary>
    public static void OpenMenu(string menu) => Pages.sendEvent(
        Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS, new Const.ChangeMainUIButtonStateEvent(menu, "", immediately: true));

    /// <summary>An event to fold or unfold menus means this one, or all of them.</summary>
    public static bool IsMeant(string menu, EventArgs? told) => told is not Const.ChangeMainUIButtonStateEvent { GridName: var name } || name == menu;

    public static void FoldLowerMenu() => Pages.sendEvent(
        Const.UIEvents.EVENT_MAIN_HIDE_MENU_BUTTONS, new Const.ChangeMainUIButtonStateEvent(LowerMenu, "", immediately: false));

    /// <summary>Where the player is now.</summary>
    public sealed class CampStateUpdate(MainUICityType type, bool isSelfCity) : EventArgs
    {
        public MainUICityType type = type;
        public bool isSelfCity = isSelfCity;
    }

    /// <summary>A feature that opens.</summary>
    public sealed class FuncOpenWrapper(FunctionType type) : EventArgs
    {
        public FunctionType Type = type;
    }

    /// <summary>The place where a feature's button will stand.</summary>
    public sealed class FuncOpenPosWrapper(int xPos, int yPos, string? gridName = null) : EventArgs
    {
        public int XPos = xPos;
        public int YPos = yPos;
        public string? GridName = gridName;

        /// <summary>Where that is on the screen.</summary>
        public Vector3 Place;
    }
}
