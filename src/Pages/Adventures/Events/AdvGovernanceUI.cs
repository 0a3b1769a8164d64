using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Pages.Adventures;

/// <summary>Lets the player choose heroes for a governance task. Heroes who suit the task achieve a better result and bring a better award.</summary>
public sealed class AdvGovernanceUI : PopupPage
{
    private const int FairScore = 60;
    private const int GoodScore = 80;

    /// <summary>
    /// Heroes must rest after an adventure. If the remaining rest of the selected heroes adds up to this many seconds or more, the player can't send
    /// them.
    /// </summary>
    private const int NegligibleRest = 60;

    public Node ColliderObject;
    public Button CloseBtn;
    public Image EvtTexture;
    public Sprite EvtNameSprite;
    public Label EvtName;
    public Label EvtDes;
    public Label EvtLastTime;
    public GovernanceRow[] Conditions;
    public CityConstructHero[] Heroes;
    public Label[] HeroValues;
    public ProgressBar FinishedProgress;

    /// <summary>
    /// A red bar that covers the golden one while the score of the selected heroes is too low to send them. Despite its name, it isn't yellow.
    /// </summary>
    public Sprite YellowSlider;

    public Label SliderLabel;
    public Label SliderCondiState;
    public PrizeRow Prizes;
    public Button ExcuteButton;

    /// <summary>
    /// Waits for the event that is sent when the animation of the heroes at work has ended. The animation plays after this page has closed, so this
    /// subscription must outlast the page's other ones.
    /// </summary>
    private readonly Following departure = new();
    private readonly List<LocalHeroData> selected = [];
    private Adventure adventure;
    private bool isChangeLock;

    private static MenuManager Pages => MenuManager.Instance;

    private int Score => Math.Min(adventure.BaseData.MaxScore, ScoreOf(selected));

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseBtn.Node);
        ExcuteButton.Click.Set(OnClickExcuteButton);
        foreach (var slot in Heroes)
        {
            Events.Of(slot).Click.Set(OnClickHero);
            Events.Of(slot.RemoveBtn).Click.Set(() => OnClickRemoveButton(slot));
        }
    }

    protected override void _prepare_()
    {
        adventure = (Adventure)InitialData!;
        GatherHeroes();
        InitInfo();
        UpdateHeroes();
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.AdvDataNew.OnEventChange, OnEventChange);
        on.Hear(Player.OnAdvGovernanceHeroChanged, OnHeroChanged);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_ADV_GOV_GOTO_BUTTON, ExcuteButton);
        this.TellGuide(Guide.EVENT_ADV_GOV_PANEL_SHOW_END);
    }

    protected override void _release() => departure.End();

    protected override void Leave()
    {
        base.Leave();
        if (!Pages.isPageShowed(PAGE_CITY_CITY_HALL))
            return;
        Pages.hidePage(PAGE_CITY_CITY_HALL);
        CityController.Instance?.BackToCity();
    }

    private int ScoreOf(IEnumerable<LocalHeroData> heroes) => AdvantureDataNew.GetAllIntergral(heroes, adventure.BaseData.Target);

    /// <summary>
    /// Selects rested heroes until their total score is high enough for the best result. If the player has several cards of the same hero, selects
    /// only one of them.
    /// </summary>
    private void GatherHeroes()
    {
        selected.Clear();
        foreach (var hero in Player.Heroes.Where(static hero => hero.AdvCdTime == 0))
        {
            if (selected.FindIndex(other => other.BaseHeroData.Class == hero.BaseHeroData.Class) is >= 0 and var twin)
                selected[twin] = hero;
            else if (selected.Count < Heroes.Length && ScoreOf(selected) < GovernanceCondition.FullScore)
                selected.Add(hero);
        }

        StoreHeroes();
    }

    /// <summary>Stores the selected heroes in <c>PlayerData</c>. The page on which the player chooses heroes reads them from there.</summary>
    private void StoreHeroes()
    {
        isChangeLock = true;
        for (var place = 0; place < Heroes.Length; place++)
            Player.ChangeAdvGovernanceHero(place, selected.ElementAtOrDefault(place));
        isChangeLock = false;
    }

    private void InitInfo()
    {
        var row = adventure.BaseData;
        EvtTexture.Texture = ResourceManager.getPaintBackground(row.Background);
        EvtNameSprite.SpriteName = $"EvtName_{(int)row.SubType}";
        EvtName.Text = Util._T(row.Name);
        EvtDes.Text = adventure.Description;
        EvtLastTime.Text = Util.Fill("LOC_UI_FONT_ADV_TASK_TIME_TITLE", Util.ConvertSecondToString(row.CompletionTime));
    }

    private void UpdateHeroes()
    {
        var conditions = adventure.BaseData.Target.Select(GovernanceCondition.Parse).ToList();
        foreach (var (place, slot) in Heroes.Index())
        {
            var hero = selected.ElementAtOrDefault(place);
            slot.InitHeroData(hero, isAdv: true);
            slot.EffectLabel.Text = hero == null ? "" : Wording.Gain(Util._T("LOC_UI_FONT_11052"), 0, ScoreOf([hero]));
            HeroValues[place].Text = hero == null ? "" : conditions.LastOrDefault().HeroTitle(hero) ?? "";
        }

        var kinds = conditions.DistinctBy(static condition => condition.Kind).ToList();
        foreach (var (place, row) in Conditions.Index())
        {
            row.Node.Active = place < kinds.Count;
            if (place < kinds.Count)
                row.Show(kinds[place], selected);
        }

        UpdateSlider(Score);
        Prizes.Show(adventure.AwardFor(Score, otherwise: ^1));
    }

    private void UpdateSlider(int score)
    {
        var most = adventure.BaseData.MaxScore;
        FinishedProgress.Value = YellowSlider.FillAmount = score / (float)Math.Max(1, most);
        YellowSlider.Node.Active = ExcuteButton.Disabled = score < FairScore;
        SliderLabel.Text = $"{score}/{most}";
        SliderCondiState.Text = score switch
        {
            < FairScore => AdventureLook.Colored(Verdict.Bad, "LOC_UI_FONT_ADV_CONDITION_ONE"),
            < GoodScore => AdventureLook.Colored("[FFFFFF]", "LOC_UI_FONT_ADV_CONDITION_TWO"),
            < GovernanceCondition.FullScore => AdventureLook.Colored(Verdict.Good, "LOC_UI_FONT_ADV_CONDITION_THREE"),
            _ => AdventureLook.Colored("[FFD141]", "LOC_UI_FONT_ADV_CONDITION_FOUR"),
        };
    }

    private void OnClickHero()
    {
        StoreHeroes();
        Pages.showPage(PAGE_CITY_CONSTRUCT_HERO_LIST, new Const.AdvConstructList(isAdv: true, [.. adventure.BaseData.Target]));
    }

    /// <summary>
    /// Shows the heroes that the player has chosen in the hero list. The list reports each slot separately, so the page is only updated after the
    /// last slot.
    /// </summary>
    private void OnHeroChanged(int place, LocalHeroData? hero)
    {
        if (isChangeLock || place != Heroes.Length - 1)
            return;
        selected.Clear();
        selected.AddRange(Player.AdvGovernanceHeros.OfType<LocalHeroData>());
        UpdateHeroes();
    }

    private void OnClickRemoveButton(CityConstructHero slot)
    {
        selected.Remove(slot.HeroData!);
        UpdateHeroes();
    }

    private void OnClickExcuteButton()
    {
        if (WhyNot() is { } refusal)
        {
            MenuHelper.ShowMessageBoxPage(Util._T(refusal));
            return;
        }

        this.TellGuide(Guide.EVENT_ADV_INQ_CLICK_GOTO_BUTTON);
        MenuHelper.ShowWaiting();
        NetHelper.reqDoAdvEvent(adventure.WareId, adventure.EventId, selected.Select(static hero => (ulong)hero.UID));
    }

    private string? WhyNot()
    {
        if (selected.Count == 0)
            return "LOC_UI_CONSTRUCT_QUEST_CHOOSE_HERO";
        if (selected.Sum(static hero => hero.AdvCdTime) >= NegligibleRest)
            return "LOC_UI_ADV_GOV_CD_TIP";
        return Score < adventure.BaseData.MinScore ? "LOC_UI_ADV_GOV_WAN_CHENG_DU_BU_ZU" : null;
    }

    /// <summary>Closes the page once the heroes have been sent, or if the task has expired in the meantime.</summary>
    private void OnEventChange(Adventure changed)
    {
        if ((changed.WareId, changed.EventId) != (adventure.WareId, adventure.EventId))
            return;
        Leave();
        if (!changed.IsGoverned)
            return;
        departure.End();
        departure.Hear(Const.UIEvents.CLOSE_CITY_CONSTRUCT_PROCESS_UI, closeCityConstructProcessUI);
        Pages.showPage(PAGE_CITY_CONSTRUCT_PROCESS, new MenuHelper.QuestResultDataWrapper { IsAdv = true, TextureBg = changed.BaseData.Background });
    }

    private void closeCityConstructProcessUI()
    {
        departure.End();
        Pages.sendEvent(Const.UIEvents.ADVNTURE_GOV_EVENT_SUCCESS_EVENT);
        MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_ADV_GOV_PAI_QIAN_SUCCESS"));
    }
}
