/*
 * Offers to merge the weapon with a second one, which is used up. Show picks that second weapon,
 * previews the effects and works out the price, and leaves spent and price in fields for Work.
 * Work checks them, asks the player to confirm, and only then sends the request.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Weapons;

/// <summary>Merges two weapons of the same kind into a better one.</summary>
public sealed class WeaponMerging : WeaponWork
{
    public WeaponEffMergeText[] Effects;

    /// <summary>The weapon that will be destroyed.</summary>
    public WeaponFace Spent;

    private WeaponItem? spent;
    private Recipe price;

    protected override void Show()
    {
        spent = Player.WeaponData.GetPieceToMerge(Piece);
        // A weapon with 1 star that absorbs one with 2 stars gets 1 + 2 + 1 = 4. Without a second
        // weapon, the preview assumes one with no stars.
        var stars = Piece.Star + (spent?.Star ?? 0) + 1;
        var isLast = stars > LocalWeaponData.GetStarValueByQuality(Kind.Quality);
        var level = LocalWeaponData.LevelToMerge(stars);
        var now = LocalWeaponData.ValuesOf(Kind, Piece.Strengthen, Piece.Star);
        var then = LocalWeaponData.ValuesOf(Kind, Piece.Strengthen, stars);
        // Null makes the row repeat the present value, which hides its part for the improvement.
        Effects[0].Show(Kind.Subject, now.Main, isLast ? null : then.Main);
        Effects[1].Show(Kind.Dimensions, now.Second, isLast ? null : then.Second);
        Spent.Node.Active = spent != null;
        if (spent != null)
            Spent.Show(Kind, spent);
        // The cost grows with the stars of the spent weapon: 2 stars cost three times
        // Synthesiscash.
        price = new Recipe(null, Kind.Synthesiscash * ((spent?.Star ?? 0) + 1));
        Offer(price, WhyNot());

        // Returns the first obstacle, or null if there is none. The star limit comes first, since
        // neither another weapon nor a higher level would help there.
        string? WhyNot()
        {
            if (isLast)
                return Util._T("LOC_ERROR_CODE_WeaponOverMaxStar");
            if (spent == null)
                return Util.Fill("LOC_WEAPON_MERGE_NONE", WeaponTexts.Name(Kind));
            return Player.PlayerLevel < level ? Util.Fill("LOC_WEAPON_PART_LOCKED", level) : null;
        }
    }

    protected override void Work()
    {
        // The local copy keeps the request on the weapon named in the question, even if Show
        // replaces spent in the meantime.
        if (spent is not { } other || !price.TryPay())
            return;
        var name = WeaponTexts.Name(Kind) + (other.Strengthen > 0 ? $" +{other.Strengthen}" : "");
        MenuHelper.Confirm(Util.Fill("LOC_WEAPON_MERGE_ASK", name), () =>
        {
            // The answer may come after this panel has been destroyed.
            if (!IsDestroyed)
                this.Ask(MessageId.EquipMergeReq, new EquipMergeReq { Id = (ulong)Piece.Id, Id1 = (ulong)other.Id });
        });
    }
}
