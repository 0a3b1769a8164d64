using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Camp;

/// <summary>Somebody in the camp who answers a tap with his sound.</summary>
public sealed class CampFigure : Component
{
    /// <summary>His picture is mostly air.</summary>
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
