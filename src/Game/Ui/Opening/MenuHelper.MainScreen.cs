using System.Numerics;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <content>Folds and unfolds the menus of the main screen. Also contains the data classes of events that this screen sends or receives.</content>
public static partial class MenuHelper
{
    /// <summary>The menu at the bottom of the main screen.</summary>
    public const string LowerMenu = "BottomRightGridH";

    /// <summary>The menu beside the small map on the main screen.</summary>
    public const string UpperMenu = "TopGrid1";

    /// <summary>The drawer on the main screen that lists the player's accepted quests and adventures.</summary>
    public const string QuestDrawer = "QuestShortcut";

    /// <summary>Unfolds one menu of the main screen and leaves the others folded, so that the player sees only the buttons they need.</summary>
    public static void OpenMenu(string menu) => Pages.sendEvent(
        Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS, new Const.ChangeMainUIButtonStateEvent(menu, "", immediately: true));

    /// <summary>
    /// Returns whether an event that folds or unfolds menus applies to the given menu. An event without the name of a menu applies to all menus.
    /// </summary>
    public static bool IsMeant(string menu, EventArgs? told) => told is not Const.ChangeMainUIButtonStateEvent { GridName: var name } || name == menu;

    public static void FoldLowerMenu() => Pages.sendEvent(
        Const.UIEvents.EVENT_MAIN_HIDE_MENU_BUTTONS, new Const.ChangeMainUIButtonStateEvent(LowerMenu, "", immediately: false));

    /// <summary>Sent when the player has moved between the camp, a city and the world.</summary>
    public sealed class CampStateUpdate(MainUICityType type, bool isSelfCity) : EventArgs
    {
        public MainUICityType type = type;
        public bool isSelfCity = isSelfCity;
    }

    /// <summary>Sent when the player has unlocked a feature of the game.</summary>
    public sealed class FuncOpenWrapper(FunctionType type) : EventArgs
    {
        public FunctionType Type = type;
    }

    /// <summary>Sent after a feature was unlocked, to tell where its new button will appear.</summary>
    public sealed class FuncOpenPosWrapper(int xPos, int yPos, string? gridName = null) : EventArgs
    {
        public int XPos = xPos;
        public int YPos = yPos;
        public string? GridName = gridName;

        /// <summary>Position at which the unlocked feature's button will appear on the screen.</summary>
        public Vector3 Place;
    }
}
