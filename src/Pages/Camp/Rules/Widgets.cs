using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Camp;

/// <summary>Helper methods for the nodes of the camp pages.</summary>
internal static class Widgets
{
    public static void SetY(this Node node, float y) => node.LocalPosition = node.LocalPosition with { Y = y };

    /// <summary>Shows the node and restarts its animations, even if it is already visible.</summary>
    public static void ShowAnew(this Node node)
    {
        node.Active = false;
        node.Active = true;
    }

    public static void Play(this SpriteAnimation figure, string clip, float framesPerSecond, bool loops = true)
    {
        figure.Prefix = clip;
        figure.FramesPerSecond = framesPerSecond;
        figure.Loop = loops;
        figure.Play();
    }

    /// <summary>Gives a button the text and background for using an item, or for buying the item if the player has none.</summary>
    /// <param name="isHeld">Whether the player can use the item without buying it.</param>
    /// <param name="useKey">Key of the text for using the item.</param>
    public static void LookLikeUse(this Button button, bool isHeld, string useKey)
    {
        button.Text = Util._T(isHeld ? useKey : "LOC_UI_FONT_SANS_ADVANTURE_BUG");
        button.Frame!.SpriteName = isHeld ? "Task_Button" : "HeroInfo_RedButton";
    }
}
