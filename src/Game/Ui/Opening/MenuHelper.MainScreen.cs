using System.Numerics;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <content>Communicates with the main screen.</content>
public static partial class MenuHelper
{
    /// <summary>Name of the menu at the bottom of the main screen, for events that fold and unfold menus.</summary>
    public const string LowerMenu = "BottomRightGridH";

    /// <summary>Name of the menu beside the small map.</summary>
    public const string UpperMenu = "TopGrid1";

    /// <summary>Name of the drawer with the tasks that the player has accepted.</summary>
    public const string QuestDrawer = "QuestShortcut";

    /// <summary>Unfolds only this menu, so that the player sees no other buttons than those from which they should choose.</summary>
    public static void OpenMenu(string menu) => Pages.sendEvent(
        Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS, new Const.ChangeMainUIButtonStateEvent(menu, "", immediately: true));

    /// <summary>Returns whether an event to fold or unfold menus applies to this menu. An event without a name applies to all menus.</summary>
    public static bool IsMeant(string menu, EventArgs? told) => told is not Const.ChangeMainUIButtonStateEvent { GridName: var name } || name == menu;

    public static void FoldLowerMenu() => Pages.sendEvent(
        Const.UIEvents.EVENT_MAIN_HIDE_MENU_BUTTONS, new Const.ChangeMainUIButtonStateEvent(LowerMenu, "", immediately: false));

    /// <summary>Reports where the player is now.</summary>
    public sealed class CampStateUpdate(MainUICityType type, bool isSelfCity) : EventArgs
    {
        public MainUICityType type = type;
        public bool isSelfCity = isSelfCity;
    }

    /// <summary>Reports that a feature has been unlocked.</summary>
    public sealed class FuncOpenWrapper(FunctionType type) : EventArgs
    {
        public FunctionType Type = type;
    }

    /// <summary>Reports where the button of an unlocked feature will appear.</summary>
    public sealed class FuncOpenPosWrapper(int xPos, int yPos, string? gridName = null) : EventArgs
    {
        public int XPos = xPos;
        public int YPos = yPos;
        public string? GridName = gridName;

        /// <summary>Position of the button on the screen.</summary>
        public Vector3 Place;
    }
}
