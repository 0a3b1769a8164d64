using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Lets the object click when it is pressed.</summary>
public sealed class ButtonClickSound : Component
{
    protected override void OnWake() => Events.Of(Node).Click.Add(static () => Audio.Play(Const.SoundEffect.BTN_CLICK));
}
