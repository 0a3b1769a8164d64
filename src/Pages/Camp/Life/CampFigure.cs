using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Camp;

/// <summary>A person in the camp who plays a sound when clicked.</summary>
public sealed class CampFigure : Component
{
    /// <summary>Size of the clickable area, which is smaller than the picture because most of that is transparent.</summary>
    private static readonly Vector2 body = new(56, 72);

    public string Sound = "";

    protected override void OnWake()
    {
        Node.GetOrAdd<HitArea>().Size = body;
        Events.Of(Node).Click.Set(() =>
        {
            Audio.Play(Sound);
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CAMP_HIDE_BUTTONS);
            Node.GetInParents<MenuPanel>()!.Node.GetOrAdd<DebugTaps>().Note(Sound);
        });
    }
}
