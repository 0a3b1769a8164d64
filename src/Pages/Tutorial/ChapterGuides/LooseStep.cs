using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Base of steps that point at something without forcing the player to use it. A tap outside the highlight ends the lesson.</summary>
public abstract class LooseStep : TutorialActionBase
{
    public override void Show()
    {
        Controller.ColliderObject.GetOrAdd<CardGround>();
        Events.Of(Controller.ColliderObject).Click.Add(OnBreak);
    }

    public override void Hide() => Events.Of(Controller.ColliderObject).Click.Remove(OnBreak);

    /// <summary>Ends the lesson early, because the player has tapped outside the highlight, or because there is nothing to point at.</summary>
    protected void OnBreak()
    {
        Log.Info($"[Tutorial] {GetType().Name} is broken off.");
        IsBroken = true;
    }
}
