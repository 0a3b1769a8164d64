using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>A step that only shows a way. A tap beside what it shows ends its lesson.</summary>
public abstract class LooseStep : TutorialActionBase
{
    public override void Show()
    {
        Controller.ColliderObject.GetOrAdd<CardGround>();
        Events.Of(Controller.ColliderObject).Click.Add(OnBreak);
    }

    public override void Hide() => Events.Of(Controller.ColliderObject).Click.Remove(OnBreak);

    /// <summary>The player goes his own way, or there is nothing to point at.</summary>
    protected void OnBreak()
    {
        Log.Info($"[Tutorial] {GetType().Name} is broken off.");
        IsBroken = true;
    }
}
