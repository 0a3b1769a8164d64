using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Duel;

/// <summary>Shows a hero's action in one round of the duel: none yet, a planned one, or one that has been played.</summary>
public sealed class VSInputInfo : Component
{
    /// <summary>Name of the background picture for a round that has been played.</summary>
    public const string Done = "InputBackgroundDone";

    public Sprite InputBackground;
    public Sprite InputSprite;

    /// <summary>Returns the sprite name of an action; empty for none.</summary>
    public static string SignOf(VSInputType input) => input switch
    {
        VSInputType.ATTACK => "Attack",
        VSInputType.DEFENCE => "Defence",
        VSInputType.ULTRA => "Ultra",
        _ => "",
    };

    public void Reset()
    {
        InputBackground.SpriteName = "InputBackgroundNone";
        InputSprite.Node.Active = false;
    }

    public void Show(VSInputType input, bool isDone)
    {
        var sign = SignOf(input);
        InputBackground.SpriteName = isDone ? Done : "InputBackgroundReady";
        if (sign != "" && !InputSprite.Node.Active)
            UIAnimationController.Get(Node).play("ShowInput", null);
        InputSprite.SpriteName = sign;
        InputSprite.Node.Active = sign != "";
    }
}
