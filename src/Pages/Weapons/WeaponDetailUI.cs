/*
 * Shows one weapon, found by the id in InitialData, with its wearer and a tab for each way to
 * improve it. _init_ connects the buttons, _prepare_ opens the first tab, and Follow draws the
 * page and draws it again when the armoury reports a change. Piece is looked up anew at each use
 * instead of being kept in a field, so Refresh works with the armoury's current state and leaves
 * the page once the weapon can't be found. Tabs and Works are linked only by their index.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Weapons;

/// <summary>The page of one weapon: the hero who wears it, and the ways to improve it.</summary>
public sealed class WeaponDetailUI : PopupPage
{
    public Button BackButton;
    public Sprite Ground;
    public Sprite Flag;
    public WeaponFace Face;
    public Label Name;
    public Label Part;
    public HeroCard Wearer;

    /// <summary>Shown if nobody wears the weapon.</summary>
    public Node Nobody;

    /// <summary>Opens the list of heroes who could wear the weapon.</summary>
    public Button ExchangeButton;

    public Button TakeOffButton;

    /// <summary>The tabs for strengthening, recasting and merging, in this order.</summary>
    public UIButtonName[] Tabs;

    /// <summary>The pages of the tabs, in the same order.</summary>
    public WeaponWork[] Works;

    /// <summary>The weapon; null if it no longer exists.</summary>
    internal WeaponItem? Piece => Armoury.GetWeaponByUid(((MenuHelper.WeaponDetailDataWrapper)InitialData!).Id);

    private static LocalWeaponData Armoury => Player.WeaponData;

    protected override void _init_()
    {
        LeaveBy(BackButton.Node);
        UIButtonName.LetChoose(Tabs, Choose);
        // Piece is read at the click, not here, so the handler uses the weapon as it is then.
        ExchangeButton.Click.Set(() => MenuManager.Instance.showPage(Const.Menu.PAGE_WEAPON_SELECT_HERO, new MenuHelper.WeaponSelectHeroWrapper(Piece!.Id)));
        // Hero 0 stands for nobody, so this takes the weapon off its wearer.
        TakeOffButton.Click.Set(() => Wearing.Change(this, Piece!, hero: 0));
    }

    protected override void _prepare_() => Choose(0);

    protected override void Follow(Following on)
    {
        // Listening alone draws nothing, hence the direct call of Refresh after it.
        on.Hear(Armoury.OnUpdateAllWeapons, Refresh);
        Refresh();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.EVENT_WEAPON_DETAIL_EXCHANGE_BTN_DATA, ExchangeButton);
        this.ShowGuide(Chapter.CHAPTER_EQUIPSTRENGTHEN_WEAPON_DETAIL_BTN, Works[0].Button);
        this.ShowGuide(Chapter.CHAPTER_EQUIPRESET_WEAPON, Tabs[1]);
        this.ShowGuide(Chapter.CHAPTER_EQUIPRESET_WEAPON_BTN, Works[1].Button);
        this.TellGuide(Guide.EVENT_WEAPON_LIST_FIRST_WEAPON_BTN_EVENT);
        this.TellGuide(Chapter.CHAPTER_EQUIPSTRENGTHEN_WEAPON);
    }

    /// <summary>
    /// Marks one tab and activates only the panel with the same index: place 2 shows Works[2] and
    /// hides the others.
    /// </summary>
    private void Choose(int place)
    {
        UIButtonName.MarkChosen(Tabs, place);
        for (var i = 0; i < Works.Length; i++)
            Works[i].Node.Active = i == place;
        // Place 1 is the recasting tab, the only one whose opening is a step in a lesson.
        if (place == 1)
            this.TellGuide(Chapter.CHAPTER_EQUIPRESET_WEAPON);
    }

    private void Refresh()
    {
        // Fails if the weapon is gone and also if it has no table row, so kind and piece are both
        // set below.
        if (Piece is not { BaseWeaponData: { } kind } piece)
        {
            Leave();
            return;
        }

        var quality = (int)kind.Quality;
        Ground.SpriteName = Const.GetWeaponTexEffByQuality(quality);
        Flag.SpriteName = Const.GetWeaponFlagByQuality(quality);
        Face.Show(kind, piece);
        Name.Text = WeaponTexts.Name(kind);
        Part.Text = WeaponTexts.Part(kind.Type1);
        var wearer = Player.GetHeroByUid(piece.HeroUid);
        Wearer.Node.Active = wearer != null;
        Nobody.Active = wearer == null;
        if (wearer != null)
            Wearer.Show(wearer);
        TakeOffButton.Node.Active = wearer != null;
        // Switching the button on or off changes what the grid has to lay out, so this must come
        // after it.
        TakeOffButton.Node.Parent!.Get<Grid>()!.Reposition();
    }
}
