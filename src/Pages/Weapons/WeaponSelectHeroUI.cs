/*
 * Lists the player's heroes as possible wearers of one weapon and asks the server to hand it to
 * the hero the player clicks. InitialData holds only the weapon's id, so Piece looks the weapon up
 * again on each use and can be null. _prepare_ fills the rows and connects each click to Give,
 * which checks the player's level and leaves the request to Wearing.Change.
 */
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Weapons;

/// <summary>Lets the player select the hero who will wear a weapon.</summary>
public sealed class WeaponSelectHeroUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;

    /// <summary>Names the hero who wears the weapon now, and who loses it if the player selects another hero.</summary>
    public Label Loss;

    public UIBetterWrapContent HeroWrapContent;

    private WeaponItem? Piece => Player.WeaponData.GetWeaponByUid(((MenuHelper.WeaponSelectHeroWrapper)InitialData!).Id);

    protected override void _init_() => LeaveBy(ColliderObject, CloseButton.Node);

    /// <summary>Lists the heroes, strongest first.</summary>
    protected override void _prepare_()
    {
        Loss.Text = Wearing.Loss(Piece);
        LocalHeroData[] heroes = [.. Player.Heroes.OrderByDescending(static hero => hero.GetCurrentPower())];
        HeroWrapContent.Show(heroes, (WeaponWearer row, LocalHeroData hero) =>
        {
            // Without the weapon's table data its type is unknown, so the row gets neither
            // contents nor a click action.
            if (Piece?.BaseWeaponData is not { } kind)
                return;
            row.Show(hero, Player.WeaponData.GetWeaponByHeroAndType(hero.UID, kind.Type1));
            Events.Of(row).Click.Set(() => Give(hero));
        });
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.EVENT_WEAPON_SELECT_HERO_FRIST_HERO_DATA, HeroWrapContent.Items.FirstOrDefault(static item => item.actualIndex == 0)?.trans);
        this.TellGuide(Guide.EVENT_WEAPON_DETAIL_EXCHANGE_BTN_EVENT);
    }

    private void Give(LocalHeroData hero)
    {
        if (Piece is not { BaseWeaponData: { } kind } piece)
            return;
        this.TellGuide(Guide.EVENT_WEAPON_SELECT_HERO_FRIST_HERO_EVENT);
        // The limit belongs to the weapon's type, not to the hero. With a Min of 20, level 19 gets
        // the message and the page stays open, while level 20 goes on. A type without a table row
        // has no limit here.
        if (WeaponWearTable.Instance.findByType(kind.Type1) is { } place && Player.PlayerLevel < place.Min)
            Tip.Say(place.UnlockDesc, place.Min);
        else
            Wearing.Change(this, piece, hero.UID, Leave);
    }
}
