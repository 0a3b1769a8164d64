using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Weapons;

/// <summary>Gives a weapon to a hero or takes it away, and shows the player a message about the change.</summary>
internal static class Wearing
{
    /// <summary>Asks the server to give a weapon to a hero, or to take it away from its wearer.</summary>
    /// <param name="hero">Id of the hero who gets the weapon, or 0 to take it away.</param>
    /// <param name="then">Called if the server has accepted the change.</param>
    public static void Change(Component asker, WeaponItem piece, long hero, Action? then = null)
    {
        var news = News(piece, Player.GetHeroByUid(piece.HeroUid), Player.GetHeroByUid(hero));
        asker.Ask(
            MessageId.EquipWearReq,
            new EquipWearReq { EquipUid = (ulong)piece.Id, HeroUid = (ulong)hero },
            then,
            told: () =>
            {
                MenuHelper.ShowChatTooFastIndicator(news);
                MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_WEAPON_WEAR);
            });
    }

    /// <summary>Returns a warning that another hero would lose the weapon; empty if nobody wears it.</summary>
    public static string Loss(WeaponItem? piece) =>
        Player.GetHeroByUid(piece?.HeroUid ?? 0) is { } wearer ? Util.Fill("LOC_WEAPON_OF_ANOTHER", HeroTexts.Name(wearer)) : "";

    private static string News(WeaponItem piece, LocalHeroData? before, LocalHeroData? after)
    {
        var name = piece.BaseWeaponData is { } kind ? WeaponTexts.Name(kind) : "";
        return (before, after) switch
        {
            (null, null) => "",
            (not null, null) => Util.Fill("LOC_WEAPON_TAKEN_OFF", HeroTexts.Name(before), name),
            (not null, not null) when before != after => Util.Fill("LOC_WEAPON_MOVED", HeroTexts.Name(after), name, HeroTexts.Name(before)),
            (_, not null) => Util.Fill("LOC_WEAPON_WORN", HeroTexts.Name(after), name),
        };
    }
}
