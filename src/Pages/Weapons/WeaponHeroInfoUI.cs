using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Pages.Weapons;

/// <summary>What a hero wears in his four places, and the pieces that would fit the chosen one.</summary>
public sealed class WeaponHeroInfoUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public HeroCard Wearer;
    public Label Power;

    /// <summary>For each part of the equipment.</summary>
    public WeaponPlace[] Places;

    /// <summary>The sum of all that he wears.</summary>
    public WeaponEffText[] Sums;

    public Grid SumRows;
    public Node NoSums;
    public UIBetterWrapContent PieceWrapContent;
    public Node EmptyLabel;

    private int chosen;

    private LocalHeroData? Hero => Player.GetHeroByUid(((MenuHelper.LongArgs)InitialData!).Value);

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        for (var i = 0; i < Places.Length; i++)
        {
            var place = i;
            Events.Of(Places[i]).Click.Set(() => Choose(place));
        }
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.WeaponData.OnUpdateAllWeapons, () => Refresh(fromStart: false));
        chosen = 0;
        Refresh(fromStart: true);
    }

    private void Choose(int place)
    {
        if (!Places[place].IsOpen)
        {
            MenuHelper.ShowChatTooFastIndicator(Places[place].LockedText);
            return;
        }

        chosen = place;
        Refresh(fromStart: true);
    }

    private void Refresh(bool fromStart)
    {
        if (Hero is not { } hero)
            return;
        Wearer.Show(hero);
        Power.Text = HeroTexts.Power(hero);
        for (var i = 0; i < Places.Length; i++)
            Places[i].Show((WeaponPartType)i, Player.WeaponData.GetWeaponByHeroAndType(hero.UID, (WeaponPartType)i), i == chosen);

        ShowSums(Player.WeaponData.GetEffectsByHero(hero.UID));
        var pieces = Places[chosen].IsOpen ? WeaponListUI.Sorted(Player.WeaponData.GetWeaponsByType((WeaponPartType)chosen)) : [];
        EmptyLabel.Active = pieces.Count == 0;
        PieceWrapContent.Show(pieces, (WeaponCard card, WeaponItem piece) =>
        {
            card.Show(piece, isChosen: piece.HeroUid == hero.UID);
            Events.Of(card).Click.Set(() => Wearing.Change(this, piece, piece.HeroUid == hero.UID ? 0 : hero.UID));
        }, fromStart);
    }

    private void ShowSums(List<CommonEffect> sums)
    {
        NoSums.Active = sums.Count == 0;
        for (var i = 0; i < Sums.Length; i++)
        {
            Sums[i].Node.Active = i < sums.Count;
            if (i < sums.Count)
                Sums[i].Show(sums[i]);
        }

        SumRows.Reposition();
    }
}
