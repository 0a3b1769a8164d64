/*
 * Lets the player pick a type of weapon, see its effects and price, and forge it. _init_ builds
 * the sorted list, _prepare_ picks the first selection, and Choose then redraws everything that
 * depends on the field kind, both after a click and after a change of items or coins. Forge checks
 * the price through Recipe, asks the server, and opens the success page with the id from the
 * reply.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Weapons;

/// <summary>Lists all types of weapons that can be forged, with the effects and the price of the selected one.</summary>
public sealed class WeaponForgeMainUI : PopupPage
{
    public Button BackButton;
    public UIBetterWrapContent KindWrapContent;
    public WeaponFace Chosen;
    public Label Part;
    public WeaponEffText[] Effects;

    /// <summary>Number of random properties that the weapon will have besides its two main effects.</summary>
    public Label Luck;

    public PropItemBox[] Materials;
    public Label Coins;
    public Button ForgeButton;

    private List<WeaponBasicData> kinds = [];
    private WeaponBasicData kind;

    protected override void _init_()
    {
        LeaveBy(BackButton.Node);
        ForgeButton.Click.Set(Forge);
        // The order matters beyond display: _prepare_ searches this list from the front, so a
        // lower type, and within it a lower quality, is preselected first.
        kinds = [.. WeaponBasicTable.Instance.filter(static _ => true).OrderBy(static row => row.Type1).ThenBy(static row => row.Quality)];
    }

    /// <summary>Selects the first weapon that the player can afford.</summary>
    protected override void _prepare_()
    {
        // If nothing can be forged, the first row is selected, so the table must have at least
        // one.
        kind = kinds.Find(static row => UIUpdateTips.Instance.uiTipWeapon.CanForge(Recipe.Of(row).Row)) ?? kinds[0];
        KindWrapContent.Show(kinds, (WeaponCard card, WeaponBasicData row) =>
        {
            // Compares with the field when the card is drawn, so the mark follows a later change
            // of kind.
            card.Show(row, row == kind);
            Events.Of(card).Click.Set(() => Choose(row));
        });
        // Must be set before the event is sent, because WeaponEntranceUI works out its tips again
        // on hearing it.
        Player.WeaponData.AlreadyShowWeaponForgePanel = true;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_WEAPON_ENTRANCE_REDPOINT_CHANGE);
    }

    protected override void Follow(Following on)
    {
        // Chooses the same row again, which refreshes the held amounts and the color of the price.
        on.Hear([Player.OnItemsChanged, Player.OnNormalMoneyChanged], () => Choose(kind));
        Choose(kind);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.EVENT_WEAPON_FORGE_MAIN_STATE_GO_BTN_DATA, ForgeButton);
        this.ShowGuide(Chapter.CHAPTER_EQUIPFORGE_WEAPON_FORGE, ForgeButton);
        this.ShowGuide(Guide.EVENT_WEAPON_FORGE_MAIN_CLOSE_BTN_DATA, BackButton);
        this.TellGuide(Guide.EVENT_GODSOLIDER_ENTER_CREATE_BTN_EVENT);
        Guiding.Tell(Const.Menu.PAGE_WEAPON_ENTRANCE, Chapter.CHAPTER_EQUIPFORGE_WEAPON);
    }

    protected override void Leave()
    {
        this.TellGuide(Guide.EVENT_WEAPON_FORGE_MAIN_CLOSE_BTN_EVENT);
        base.Leave();
    }

    private void Choose(WeaponBasicData row)
    {
        // Set first, because the cards redrawn by the next line compare their row with it.
        kind = row;
        KindWrapContent.UpdateAllItem();
        Chosen.Show(row);
        Part.Text = WeaponTexts.Part(row.Type1);
        LocalWeaponData.GetForgeValue(row.ID, out var main, out var second);
        Effects[0].Show(row.Subject, main);
        Effects[1].Show(row.Dimensions, second);
        Luck.Text = Util.Fill("LOC_WEAPON_LUCK", row.Random);
        var recipe = Recipe.Of(row);
        recipe.Show(Materials);
        Coins.Text = recipe.CoinText();
    }

    private void Forge()
    {
        // Told even if the player can't pay, unlike the event after the check.
        this.TellGuide(Chapter.CHAPTER_EQUIPFORGE_WEAPON_FORGE);
        // TryPay only compares amounts and takes nothing; if something is missing, it has already
        // shown the player what.
        if (!Recipe.Of(kind).TryPay())
            return;
        this.TellGuide(Guide.EVENT_REMOVE_STATE_GO_BTN_EVENT);
        // The id must be passed as a long, because WeaponForgeSuccessUI unboxes InitialData to
        // exactly that type.
        MenuManager.Instance.Ask(MessageId.EquipForgeReq, new EquipForgeReq { Equipid = (uint)kind.ID }, (EquipForgeAck reply) =>
            MenuManager.Instance.showPage(Const.Menu.PAGE_WEAPON_FORGE_SUCCESS, (long)reply.Equipuid));
    }
}
