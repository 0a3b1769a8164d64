using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Duel;

/// <summary>The place of one clash in a row of actions: empty, planned or played.</summary>
public sealed class VSInputInfo : Component
{
    public Sprite InputBackground;
    public Sprite InputSprite;

    public void Reset()
    {
        InputBackground.SpriteName = "InputBackgroundNone";
        InputSprite.Node.Active = false;
    }

    public void Show(VSInputType input, bool isDone)
    {
        var sign = input switch { VSInputType.ATTACK => "Attack", VSInputType.DEFENCE => "Defence", VSInputType.ULTRA => "Ultra", _ => null };
        InputBackground.SpriteName = isDone ? "InputBackgroundDone" : "InputBackgroundReady";
        if (sign != null && !InputSprite.Node.Active)
            UIAnimationController.Get(Node).play("ShowInput", null);
        InputSprite.SpriteName = sign ?? "";
        InputSprite.Node.Active = sign != null;
    }
}
