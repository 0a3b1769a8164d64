using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Weapons;

/// <summary>
/// Shows the four weapons that a hero wears, and all of the player's weapons that fit into the selected slot. The player can compare the effects
/// before they change a weapon.
/// </summary>
public sealed class WeaponHeroInfoUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public HeroCard Wearer;
    public Label Power;

    /// <summary>One slot for each type of equipment.</summary>
    public WeaponPlace[] Places;

    /// <summary>
    /// Rows with the total effects of the hero's equipment, one effect per row. If a weapon is selected, the rows also show how the effects would
    /// change if the hero put the weapon on or took it off.
    /// </summary>
    public WeaponSum[] Sums;

    public Grid SumRows;
    public Node NoSums;
    public UIBetterWrapContent PieceWrapContent;
    public Node EmptyLabel;

    /// <summary>Puts the selected weapon on or takes it off.</summary>
    public Button WearButton;

    /// <summary>Says which other hero would lose the selected weapon.</summary>
    public Label Loss;

    /// <summary>Shown instead of <see cref="WearButton"/> while no weapon is selected.</summary>
    public Node CompareHint;

    private int chosen;
    private long pickedId;

    private static LocalWeaponData Armoury => Player.WeaponData;

    private LocalHeroData? Hero => Player.GetHeroByUid(((MenuHelper.LongArgs)InitialData!).Value);

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        WearButton.Click.Set(Wear);
        for (var i = 0; i < Places.Length; i++)
        {
            var place = i;
            Events.Of(Places[i]).Click.Set(() => Choose(place));
        }
    }

    protected override void Follow(Following on)
    {
        on.Hear(Armoury.OnUpdateAllWeapons, () => Refresh(fromStart: false));
        chosen = 0;
        pickedId = 0;
        Refresh(fromStart: true);
    }

    /// <summary>
    /// Selects a slot and lists the weapons that fit into it. If the slot is already selected, selects the weapon that the hero wears there, so that
    /// the player can take this weapon off.
    /// </summary>
    private void Choose(int place)
    {
        if (!Places[place].IsOpen)
        {
            MenuHelper.ShowChatTooFastIndicator(Places[place].LockedText);
            return;
        }

        var isNew = place != chosen;
        chosen = place;
        pickedId = isNew ? 0 : WornIn(place)?.Id ?? 0;
        Refresh(fromStart: isNew);
    }

    private WeaponItem? WornIn(int place) => Hero is { } hero ? Armoury.GetWeaponByHeroAndType(hero.UID, (WeaponPartType)place) : null;

    private void Wear()
    {
        if (Hero is not { } hero || Armoury.GetWeaponByUid(pickedId) is not { } piece)
            return;
        Wearing.Change(this, piece, piece.HeroUid == hero.UID ? 0 : hero.UID, () =>
        {
            pickedId = 0;
            Refresh(fromStart: false);
        });
    }

    private void Refresh(bool fromStart)
    {
        if (Hero is not { } hero)
            return;
        Wearer.Show(hero);
        Power.Text = HeroTexts.Power(hero);
        for (var i = 0; i < Places.Length; i++)
            Places[i].Show((WeaponPartType)i, WornIn(i), i == chosen);

        var picked = Armoury.GetWeaponByUid(pickedId);
        ShowSums([.. Armoury.GetWeaponsByHero(hero.UID)], picked);
        var marked = picked ?? WornIn(chosen);
        var pieces = Places[chosen].IsOpen ? WeaponListUI.Sorted(Armoury.GetWeaponsByType((WeaponPartType)chosen)) : [];
        EmptyLabel.Active = pieces.Count == 0;
        CompareHint.Active = pieces.Count > 0 && picked == null;
        WearButton.Node.Active = picked != null;
        Loss.Text = picked?.HeroUid == hero.UID ? "" : Wearing.Loss(picked);
        WearButton.Text = Util._T(picked?.HeroUid == hero.UID ? "LOC_WEAPON_TAKE_OFF" : "LOC_WEAPON_PUT_ON");
        PieceWrapContent.Show(pieces, (WeaponCard card, WeaponItem piece) =>
        {
            card.Show(piece, isChosen: piece == marked);
            Events.Of(card).Click.Set(() =>
            {
                pickedId = piece.Id;
                Refresh(fromStart: false);
            });
        }, fromStart);
    }

    /// <summary>Shows the effects of the hero's weapons, and how <see cref="WearButton"/> would change them.</summary>
    private void ShowSums(WeaponItem[] worn, WeaponItem? picked)
    {
        WeaponItem[] next = [.. worn.Where(piece => picked == null || piece.BaseWeaponData?.Type1 != picked.BaseWeaponData?.Type1)];
        if (picked != null && !worn.Contains(picked))
            next = [.. next, picked];
        var before = LocalWeaponData.GetEffects(worn);
        var after = LocalWeaponData.GetEffects(next);
        uint[] shown = [.. before.Concat(after).Select(static effect => effect.Eid).Distinct()];
        NoSums.Active = shown.Length == 0;
        for (var i = 0; i < Sums.Length; i++)
        {
            Sums[i].Node.Active = i < shown.Length;
            if (i < shown.Length)
                Sums[i].Show(shown[i], before.Find(effect => effect.Eid == shown[i]), after.Find(effect => effect.Eid == shown[i]));
        }

        SumRows.Reposition();
    }
}
