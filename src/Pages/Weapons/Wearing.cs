using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Weapons;

/// <summary>Gives a piece to a hero, or takes it from him.</summary>
internal static class Wearing
{
    /// <param name="hero">0 for nobody.</param>
    public static void Change(Component asker, WeaponItem piece, long hero, Action? then = null) =>
        asker.Ask(
            MessageId.EquipWearReq,
            new EquipWearReq { EquipUid = (ulong)piece.Id, HeroUid = (ulong)hero },
            then,
            told: static () => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_WEAPON_WEAR));
}
