/*
 * Shows the player's weapons as cards that open WeaponDetailUI. Follow draws the list from its
 * start, then redraws it without that reset when weapons, items or coins change. Sorted drops
 * pieces without a table row, which lets WeaponCard rely on that row; WeaponHeroInfoUI uses the
 * same method for its own list.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Weapons;

/// <summary>Lists all weapons that the player owns.</summary>
public sealed class WeaponListUI : PopupPage
{
    public Button BackButton;
    public UIBetterWrapContent PieceWrapContent;
    public Node EmptyLabel;

    private static LocalWeaponData Armoury => Player.WeaponData;

    /// <summary>Sorts equipment by type, starting with weapons. Within each type, the best piece comes first.</summary>
    internal static List<WeaponItem> Sorted(IEnumerable<WeaponItem> pieces) =>
    [
        .. pieces.Where(static piece => piece.BaseWeaponData != null).OrderBy(static piece => piece.BaseWeaponData!.Type1)
            .ThenByDescending(static piece => (piece.BaseWeaponData!.Quality, piece.Star, piece.Strengthen)),
    ];

    protected override void _init_() => LeaveBy(BackButton.Node);

    protected override void Follow(Following on)
    {
        // Items and coins matter as well, because the cards show whether an improvement is
        // affordable.
        on.Hear([Armoury.OnUpdateAllWeapons, Player.OnItemsChanged, Player.OnNormalMoneyChanged], () => Refresh(fromStart: false));
        Refresh(fromStart: true);
    }

    protected override void _showEnd()
    {
        // Looks for the active card at index 0 of the data, which need not be the first in Items.
        // The result is null if the list is empty, and the lessons then receive null.
        var first = PieceWrapContent.Items.FirstOrDefault(static item => item is { actualIndex: 0, trans.Active: true })?.trans;
        this.ShowGuide(Guide.EVENT_WEAPON_LIST_FIRST_WEAPON_BTN_DATA, first);
        this.ShowGuide(Chapter.CHAPTER_EQUIPSTRENGTHEN_WEAPON, first);
        this.TellGuide(Guide.EVENT_WEAPON_ENTRANCE_LIST_BTN_EVENT);
        this.TellGuide(Chapter.CHAPTER_EQUIPSTRENGTHEN_WEAPON_LIST);
    }

    private void Refresh(bool fromStart)
    {
        // Must run before the cards are drawn, because WeaponCard reads its improvement sign from
        // WeaponTipsDic.
        UIUpdateTips.Instance.uiTipWeapon.GetWeaponTipsData();
        var pieces = Sorted(Armoury.Weapons.Values);
        // Counts after sorting, so pieces that Sorted dropped don't keep the label hidden.
        EmptyLabel.Active = pieces.Count == 0;
        PieceWrapContent.Show(pieces, static (WeaponCard card, WeaponItem piece) =>
        {
            card.Show(piece);
            Events.Of(card).Click.Set(() => MenuManager.Instance.showPage(Const.Menu.PAGE_WEAPON_DETAIL, new MenuHelper.WeaponDetailDataWrapper(piece.Id)));
        }, fromStart);
    }
}
