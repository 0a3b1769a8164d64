using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// Reveals the heroes that the player has won in a hero draw. For a single hero, a card spins until the hero appears. Ten heroes are dealt as cards
/// and then turned over. A tap skips the animation. The page sends an event when the player has seen the result. The code that opened the page must
/// then close it.
/// </summary>
public sealed class FeastResult : MenuPanel
{
    public const string DrawOne = Const.UIEvents.EVENT_ONCLICKONE;
    public const string DrawTen = Const.UIEvents.EVENT_ONCLICKTEN;

    private const float OmenSeconds = 5.5f / 3;
    private const float DealSeconds = 0.8f;
    private const float TurnSeconds = 0.5f;
    private const float GlorySeconds = 1;
    private const float LongButtonDelay = 2.3f;
    private const float ShortButtonDelay = 1;

    /// <summary>Seconds for which the buttons ignore taps after they appear, because the player may still be tapping to skip the animation.</summary>
    private const float DeafSeconds = 0.6f;

    private const string RevealSound = "HeroRevealed";

    public Node Curtain;
    public Node SkipHint;

    /// <summary>The spinning card. Used only if the player has won a single hero, and hidden when that hero appears.</summary>
    public Node CardModel;

    /// <summary>
    /// Glow effects around <see cref="CardModel"/>: the first for three stars, the second for four, and the third for five. The card first shows the
    /// effect for three stars. Then it shows the next effects, up to the hero's number of stars.
    /// </summary>
    public Node[] Omens;

    public FeastResultCard Feast1Card;
    public FeastResultCard[] Feast10Cards;
    public Node Ending;
    public Grid Buttons;
    public Node BackButton;
    public Node OpenButtonContinue;
    public Node OpenButtonContinueOne;
    public DrawPrice OnePrice;
    public DrawPrice TenPrice;
    public Node AwardObj;
    public Image AwardIcon;
    public Label AwardName;
    public Label AwardNum;
    public Label AwardWords;

    private DrawResult result = new([], IsShowContinue: false, DrawResult.NoPool);
    private FeastResultCard[] batch = [];
    private Voice? sound;

    private bool IsSingle => result.Heroes.Count == 1;

    /// <summary>Shows an additional message about a draw. Called by scripts.</summary>
    public static void AddHint(HintType type, string text) => MenuHelper.ShowHintPage(type, text);

    public override bool tryBack()
    {
        if (Ending.Active)
            Close(drawAgain: null);
        else
            Skip();
        return true;
    }

    protected override void _init_()
    {
        Events.Of(Curtain).Click.Set(Skip);
        Events.Of(BackButton).Click.Set(() => Close(drawAgain: null));
        Events.Of(OpenButtonContinue).Click.Set(() => Close(DrawTen));
        Events.Of(OpenButtonContinueOne).Click.Set(() => Close(DrawOne));
    }

    protected override void _prepare_()
    {
        result = (DrawResult)InitialData!;
        CardModel.Active = IsSingle;
        SkipHint.Active = true;
        Ending.Active = false;
        Feast1Card.InitHeroData(result.Heroes[0], IsTwin(result.Heroes[0]));
        foreach (var card in Feast10Cards)
            card.Node.Active = false;
        batch = IsSingle ? [] : [.. Feast10Cards.Take(result.Heroes.Count)];
        foreach (var (card, hero) in batch.Zip(result.Heroes))
            card.InitHeroData(hero, IsTwin(hero));
        StartTask(IsSingle ? SummonOne() : DealAndTurn());
        sound = Audio.Play(IsSingle ? Const.SoundEffect.DRAW_CARD_ONE : Const.SoundEffect.DRAW_CARD_TEN);
    }

    protected override void _submit_()
    {
        StopTasks();
        sound?.Stop();
    }

    private static void LetSpeak(FeastResultCard card)
    {
        Audio.Play(RevealSound);
        HeroUISounds.Play(card.Face.HeroData.BaseHeroData.Class, Const.SoundEffect.HERO_SOUND_TYPE_APPEARANCE, is3D: false);
    }

    private bool IsTwin(LocalHeroData drawn) =>
        Player.GetHeroesByClass(drawn.BaseHeroData.Class).Except(result.Heroes.SkipWhile(hero => hero != drawn)).Any();

    private IEnumerator<Wait> SummonOne()
    {
        for (var rank = RankEffects.Bronze; rank <= RankEffects.Gold; rank++)
        {
            if (rank == RankEffects.Bronze || rank <= Feast1Card.Star)
                Omens.Light(rank);
            yield return Wait.RealSeconds(OmenSeconds);
        }

        RevealOne();
    }

    private void RevealOne()
    {
        CardModel.Active = false;
        Feast1Card.Show("feast_reveal");
        LetSpeak(Feast1Card);
        Guiding.Tell(Const.Menu.PAGE_TAVERN_FEAST_UI, Const.TutorialGuide.EVENT_CITY_FEAST_CLICK_CONTINUE_BTN, new Const.SubBuildingEnterArgs(enter: true));
        StartTask(ShowButtons(ShortButtonDelay));
    }

    /// <summary>Deals the cards and turns them over, best heroes last.</summary>
    private IEnumerator<Wait> DealAndTurn()
    {
        foreach (var card in batch)
        {
            card.Play("feast_card_deal");
            yield return Wait.Frame;
        }

        yield return Wait.RealSeconds(DealSeconds);
        foreach (var card in batch.OrderBy(static card => card.Star))
        {
            card.Show("feast_card_turn");
            Audio.Play("CardTurns", pitch: card.Star / (float)RankEffects.Blue);
            yield return Wait.RealSeconds(TurnSeconds);
        }

        yield return Wait.RealSeconds(GlorySeconds);
        Glorify("FeastCardAnimationGold");
    }

    private void Glorify(string goldClip)
    {
        foreach (var card in batch)
        {
            card.Show("feast_card_turn");
            if (card.IsGoldCard)
                card.Play(goldClip);
        }

        if (Array.Find(batch, static card => card.IsGoldCard) is { } best)
            LetSpeak(best);
        StartTask(ShowButtons(LongButtonDelay));
    }

    private void Skip()
    {
        if (!SkipHint.Active)
            return;
        StopTasks();
        sound?.Stop();
        if (IsSingle)
            RevealOne();
        else
            Glorify("FeastCardAnimationGoldPass");
    }

    private IEnumerator<Wait> ShowButtons(float delay)
    {
        SkipHint.Active = false;
        yield return Wait.RealSeconds(delay);
        var mayContinue = result.IsShowContinue && TutorialSystem.Instance.IsCompleteNewGuide();
        OpenButtonContinueOne.Active = mayContinue && IsSingle;
        OpenButtonContinue.Active = mayContinue && !IsSingle;
        var pool = FeastPoolTable.Instance.findById(result.PoolId);
        OnePrice.Node.Active = TenPrice.Node.Active = pool != null;
        if (pool != null)
        {
            OnePrice.Show(pool, 1);
            TenPrice.Show(pool, DrawPrice.Series);
        }

        UpdateExternAward(pool?.ExtAward ?? -1);
        LetHear(false);
        Ending.Active = true;
        Buttons.Reposition();
        yield return Wait.RealSeconds(DeafSeconds);
        LetHear(true);
    }

    private void LetHear(bool isHearing)
    {
        foreach (var button in Buttons.Node.Children)
            button.Get<HitArea>()!.Enabled = isHearing;
    }

    private void UpdateExternAward(int awardId)
    {
        var award = Util.GetCommonAwardData(awardId)?.FirstOrDefault();
        AwardObj.Active = award != null;
        if (award != null)
        {
            var facts = new ThingFacts(award.Type, award.Id);
            AwardIcon.Texture = facts.Icon;
            AwardName.Text = award.Type == AwardItemType.GENERALSOUL ? Util.Fill("LOC_FEAST_SOUL", facts.Name) : facts.Name;
            AwardWords.Text = facts.Description;
            AwardNum.Text = $"+{award.Number * (IsSingle ? 1 : DrawPrice.Series)}";
        }
    }

    /// <summary>Reports that the player has seen the result.</summary>
    /// <param name="drawAgain">Name of the event that starts another draw, or null to finish.</param>
    private void Close(string? drawAgain)
    {
        Player.GetFriendshipList.Clear();
        MenuManager.Instance.sendEvent(DrawResult.Seen, new Const.CityStreetFeastResult(Node, continueExc: drawAgain != null));
        Guiding.Tell(Const.Menu.PAGE_TAVERN_FEAST_UI, Const.TutorialGuide.EVENT_CITY_FEAST_RESULT_HIDE);
        if (drawAgain != null)
            MenuManager.Instance.sendEvent(drawAgain);
    }
}
