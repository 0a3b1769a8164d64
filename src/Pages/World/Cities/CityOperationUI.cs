/*
 * Shows a tapped city as a card near its place on the map and offers the actions that apply to it.
 * _init_ connects the buttons, and _prepare_ stores the city's id, on which all later steps rely.
 * UpdateUI fills the card, and runs again when cities change, an arrival is reported or the page
 * is restored. LeaveTo closes the card before an action goes on; attacks and declarations of war
 * must first pass Foe.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.World;

/// <summary>The card that opens when the player taps a city, with all actions that are possible there.</summary>
public sealed class CityOperationUI : PopupPage
{
    private const string Highlight = "UISfx/effect_ui_circle3_pfb";

    /// <summary>Page that explains how the leader of a guild can declare a war.</summary>
    private const string WarPage = PAGE_DECLARE_WORLD_WAR;
    /// <summary>
    /// Lowest city level at which Attack asks for confirmation: level 3 is attacked without a
    /// question, level 4 only after a yes.
    /// </summary>
    private const int AskedFromLevel = 4;
    /// <summary>
    /// Value of a city's NowState at which Attack refuses with a message.
    /// </summary>
    private const int Protected = 2;
    /// <summary>
    /// Type of the hint that puts the highlight on the attack button. Follow ignores hints of other
    /// types.
    /// </summary>
    private const int AttackHint = 1;

    /// <summary>Limits of the card's position. Within them, it stays clear of the edges of the screen, the buttons, the news and the menu.</summary>
    private static readonly Vector2 lowest = new(-560, 0);
    private static readonly Vector2 highest = new(290, 268);

    public Label CityNameLabel;
    public Label CityLevelLabel;
    public Label GovernorLabel;
    public Label GuildLabel;
    public Label ForceLabel;
    public Sprite ForceTypeSprite;

    /// <summary>Shows the name of the lord of an independent city.</summary>
    public Node FreeLord;
    public Label FreeLordLabel;

    /// <summary>Shown while the city is at war.</summary>
    public CityWar War;

    public Grid Buttons;
    public Button CityInfoButton;
    public Button RecordsButton;
    public Button DefenceTeamButton;
    public Button GoToButton;
    public Button EnterButton;
    public Button AttackButton;
    public Button DefenceButton;
    public Button XunchaButton;
    public Button DeclareWarButton;
    public Node ColliderObject;
    public Node SfxParentNode;
    public Node InfoRoot;

    private int cityId;
    /// <summary>
    /// Null until the highlight is first needed. After that, SetSfxEnable moves this one node
    /// between parents and switches it on and off.
    /// </summary>
    private Node? highlight;

    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>
    /// Looked up on each access, so callers see the current data and must expect null.
    /// </summary>
    private LocalCityData? City => WorldData.Instance.GetCity(cityId, ignoreTime: true, isReq: true);

    /// <summary>
    /// Also false if the city isn't known, in which case Foe gives its message for a city that is
    /// too far away.
    /// </summary>
    public bool CanAttack() => City is { } city && WorldData.Instance.BordersOnOwn(city);

    public void AttackCity(bool yes)
    {
        // Receives the answer from the confirmation box. A no changes nothing, and the card stays
        // open.
        if (yes)
            ChooseTeams(isDefence: false);
    }

    public void SetSfxEnable(bool isShow, Node target)
    {
        // The effect is only created in order to be shown. A call that hides it before then ends
        // at the next check.
        if (highlight == null && isShow)
            WorldUISfxHelper.CreateUISfx(Highlight, SfxParentNode, Node.Get<Panel>(), ref highlight);
        if (highlight == null)
            return;
        highlight.SetParent(target);
        // The position is relative to the parent, so it is reset to place the highlight at the
        // origin of its new parent.
        highlight.LocalPosition = default;
        highlight.Active = isShow;
    }

    public void UpdateUI()
    {
        // Returns the card to its parent's origin first. It stays there if the city, its waypoint
        // or the camera can't be found.
        InfoRoot.LocalPosition = default;
        if (City is not { BaseCityData: { } row } city)
            return;
        var isOwn = city.Force == Player.ForceId;
        CityNameLabel.Text = Util._T(row.LocName);
        CityLevelLabel.Text = CityFacts.Rank(city);
        GovernorLabel.Text = CityFacts.Governor(city);
        GuildLabel.Text = CityFacts.Guild(city);
        ForceLabel.Text = CityFacts.Lord(city);
        FreeLordLabel.Text = CityFacts.FreeLord(city);
        FreeLord.Active = FreeLordLabel.Text.Length > 0;
        War.Show(cityId);
        ForceTypeSprite.SpriteName = isOwn ? "ForceResourceTitle" : "ForceResourceTitle2";
        (ForceLabel.GradientTop, ForceLabel.GradientBottom) = isOwn ? (Color.Parse("C7E4FF"), Color.Parse("83BFFE")) : (Color.Parse("FFDBDB"), Color.Parse("FF7577"));
        EnterButton.Node.Active = Player.CurrentCityId == cityId;
        GoToButton.Node.Active = Player.CurrentCityId != cityId;
        // These two depend only on who owns the city. Whether it borders on the player's own land
        // is checked by Foe after the click, so that the player gets a message instead of a
        // missing button.
        AttackButton.Node.Active = DeclareWarButton.Node.Active = !isOwn;
        DefenceButton.Node.Active = XunchaButton.Node.Active = isOwn;
        Buttons.Reposition();
        // Each axis is limited separately: a city at (-700, 300) puts the card at (-560, 268),
        // while one at (100, 50) leaves it at that point.
        if (CityFacts.Place(row) is { } place && Camera.Main is { } camera)
            InfoRoot.LocalPosition = new Vector3(Vector2.Clamp(camera.ToInterface(place).AsVector2(), lowest, highest), 0);
    }

    protected override void _init_()
    {
        LeaveBy(ColliderObject);
        Door.To(CityInfoButton, PAGE_CITY_DETAIL, () => LeaveTo(() => Pages.showPage(PAGE_CITY_DETAIL, new MenuHelper.DataWrapper<int>(cityId))));
        Door.To(RecordsButton, PAGE_CITY_INFO, () => LeaveTo(() => Pages.showPage(PAGE_CITY_INFO, cityId)));
        Door.To(DefenceTeamButton, PAGE_BORDER_TROOP_LIST, () => LeaveTo(() => MenuHelper.ShowCityTroopListPage(cityId)));
        Door.To(AttackButton, PAGE_PLAYER_RESOURCE_CHOOSE, Attack);
        Door.To(DefenceButton, PAGE_PLAYER_RESOURCE_CHOOSE, () => ChooseTeams(isDefence: true));
        // Opens its page without LeaveTo, so the card isn't closed.
        Door.To(XunchaButton, PAGE_BORDER_XUNCHA, () => Pages.showPage(PAGE_BORDER_XUNCHA, cityId));
        Door.To(DeclareWarButton, WarPage, DeclareWar);
        GoToButton.Click.Set(() => LeaveTo(() => Util.GotoCity(cityId)));
        Door.To(EnterButton, PAGE_CITY, () => LeaveTo(Enter));
    }

    protected override void _prepare_()
    {
        var told = (MenuHelper.DataWrapper<int, bool>)InitialData!;
        cityId = told.Item1;
        SetSfxEnable(told.Item2, SfxParentNode);
        UpdateUI();
    }

    protected override void Follow(Following on)
    {
        on.Hear<Const.AcitivitySiegeShowEff>(Const.UIEvents.EVENT_ACTIVITY_SIEGE_GOTOSIEGE, hint =>
        {
            if (hint.Type == AttackHint)
                SetSfxEnable(hint.IsShow, AttackButton.Node);
        });
        on.Hear(WorldEventType.WORLD_EVENT_REACH_CITY, _ => UpdateUI());
        // City data that arrives after the card has opened gets onto it this way.
        on.Hear([WorldData.Instance.OnCityChanged, WorldData.Instance.OnAllCityForceChanged], UpdateUI);
    }

    protected override void _restore(ActionResult ended)
    {
        UpdateUI();
        base._restore(ended);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_CITY_OPERATION_ENTER_BUTTON, EnterButton);
        this.ShowGuide(CHAPTER_HERO_CHALLENGE_OPERATION_BTN, EnterButton);
        // The button is only active in the city where the player is now, so the guide isn't told
        // about it elsewhere.
        if (EnterButton.Node.Active)
            this.TellGuide(CHAPTER_HERO_CHALLENGE_OPERATION_UI);
    }

    protected override void _submit_()
    {
        Player.IsShowCitysfx = 0;
        // Also takes the highlight back from the attack button, where a hint may have put it.
        SetSfxEnable(false, SfxParentNode);
    }

    private void LeaveTo(Action next)
    {
        Leave();
        next();
    }

    private void Enter()
    {
        if (City?.BaseCityData == null)
            return;
        Util.EnterCity(cityId, null);
        this.TellGuide(CHAPTER_HERO_CHALLENGE_OPERATION_BTN);
        this.TellGuide(EVENT_CITY_OPERATION_CLICK_ENTER_CITY);
    }

    private void ChooseTeams(bool isDefence) => LeaveTo(() => MenuHelper.ShowPlayerResourceChoosePage(PageName, (ulong)cityId, defence: isDefence));

    /// <summary>Returns the city if it can be attacked. Otherwise shows a message and returns null.</summary>
    /// <param name="tooFar">Text key of the message for a city that is too far away.</param>
    private LocalCityData? Foe(string tooFar)
    {
        // If IsCapitalShowChat returns true, the result is null and Foe adds no message of its
        // own.
        if (CanAttack())
            return City is { } city && !Util.IsCapitalShowChat(city) ? city : null;
        Tip.Say(tooFar);
        return null;
    }

    private void Attack()
    {
        if (Foe("LOC_UI_CITYOPERATIONUI_ONLE_CAN_ATTACK_NEARBY_CITY") is not { } city)
            return;
        // The state comes before the level, so the player isn't asked to confirm an attack that
        // would be refused anyway.
        if (city.NowState == Protected)
            Tip.Say("LOC_UI_WORLD_CITY_CANT_ATTACK");
        else if (city.Level >= AskedFromLevel)
            MenuHelper.ShowMessageBoxConfirmPage(Util._T("LOC_UI_CITYOPERATIONUI_SIEGE_CITY_ASK"), AttackCity);
        else
            AttackCity(true);
    }

    private void DeclareWar()
    {
        // Only the outcome of the check counts here; the page opens without being given the city.
        if (Foe("LOC_UI_CITYOPERATIONUI_ONLE_CAN_DECLARD_WAR_TO_NEARBY_CITY") != null)
            LeaveTo(static () => Pages.showPage(WarPage));
    }
}
