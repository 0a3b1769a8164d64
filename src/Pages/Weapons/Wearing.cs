using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Weapons;

/// <summary>Gives a piece to a hero, or takes it from him, and says so.</summary>
internal static class Wearing
{
    /// <param name="hero">0 for nobody.</param>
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

    /// <summary>Tells whoever is about to take a piece from a hero; nothing about one that nobody wears.</summary>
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
