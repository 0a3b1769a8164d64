/*
 * Shows a weapon's two main effects at the current and the next level with the price of that step,
 * and asks the server for it. The base class calls Show on a refresh and Work on a click; the
 * price that Show stores is the one that Work pays. Work doesn't change the weapon itself: the tab
 * shows a new level when an update of the weapons refreshes it.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Weapons;

/// <summary>Increases the two main effects of a weapon, one level at a time.</summary>
public sealed class WeaponStrengthening : WeaponWork
{
    public WeaponEffMergeText[] Effects;
    public PropItemBox[] Materials;

    private Recipe price;

    protected override void Show()
    {
        var cost = LocalWeaponData.NextStrengthening(Kind, Piece.Strengthen);
        var isLast = cost is null;
        // At the last level cost is null, so all three values become 0 and the price is made from
        // zeros.
        var (stones, coins, level) = cost.GetValueOrDefault();
        var now = LocalWeaponData.ValuesOf(Kind, Piece.Strengthen, Piece.Star);
        var then = LocalWeaponData.ValuesOf(Kind, Piece.Strengthen + 1, Piece.Star);
        Effects[0].Show(Kind.Subject, now.Main, isLast ? null : then.Main);
        Effects[1].Show(Kind.Dimensions, now.Second, isLast ? null : then.Second);
        price = Recipe.Stones(Kind.EnhanceStone, stones, coins);
        price.Show(Materials);
        var tooEarly = Player.PlayerLevel < level ? Util.Fill("LOC_WEAPON_PART_LOCKED", level) : null;
        // The message for the last level takes precedence over the one for the player's level.
        // Either of them makes Offer disable the button.
        Offer(price, isLast ? Util._T("LOC_ERROR_CODE_WeaponStrengThenMax") : tooEarly);
    }

    protected override void Work()
    {
        this.TellGuide(Chapter.CHAPTER_EQUIPSTRENGTHEN_WEAPON_DETAIL_BTN);
        if (price.TryPay())
            this.Ask(MessageId.EquipStrengthenReq, new EquipStrengthenReq { Id = (ulong)Piece.Id, Num = 1 });
    }
}
